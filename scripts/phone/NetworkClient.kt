package orvane

import com.facebook.react.modules.network.NetworkingModule
import com.facebook.react.modules.network.OkHttpClientProvider
import java.io.IOException
import java.net.Inet6Address
import java.net.ProtocolException
import java.net.SocketTimeoutException
import java.util.concurrent.TimeUnit
import okhttp3.Dispatcher
import okhttp3.Dns
import okhttp3.Protocol
import okhttp3.internal.http2.ConnectionShutdownException
import okhttp3.internal.http2.ErrorCode
import okhttp3.internal.http2.StreamResetException

/** Sets up what sends the script's requests. To be called before React Native starts. */
fun setUpNetworkClient() {
  // React Native's own client keeps every answer readable on the disk, after signing out too.
  OkHttpClientProvider.setOkHttpClientFactory {
    OkHttpClientProvider.createClientBuilder()
      // The first screen's requests leave all at once, not five at a time.
      .dispatcher(Dispatcher().apply { maxRequestsPerHost = 12 })
      // Addresses are tried one after the other, without a limit, and in some offices those of IPv6 lead nowhere.
      .dns(object : Dns {
        override fun lookup(hostname: String) = Dns.SYSTEM.lookup(hostname).sortedBy { it is Inet6Address }
      })
      // When a connection breaks, OkHttp would send an order again that may have arrived. The script looks for it first.
      // Only what nobody can have read is repeated. OkHttp's own switch, `isOneShot`, would give that up as well.
      .addNetworkInterceptor { chain ->
        val isPost = chain.request().method == "POST"
        val connection = chain.connection()!!
        // The services end connections that rest. Over HTTP/1.1 OkHttp looks for that only after ten seconds. When such a
        // connection is closed here, the request fails and is repeated on another.
        val hasEnded = isPost && connection.protocol() == Protocol.HTTP_1_1 && connection.socket().run {
          val limit = soTimeout
          soTimeout = 1
          val outcome = runCatching { getInputStream().read() }.exceptionOrNull()
          val isSilent = outcome is SocketTimeoutException
          if (isSilent) soTimeout = limit else runCatching { close() }
          !isSilent
        }
        try {
          chain.proceed(chain.request())
        } catch (failure: IOException) {
          val isRefused = failure is StreamResetException && failure.errorCode == ErrorCode.REFUSED_STREAM
          val isUnread = hasEnded || isRefused || failure is ConnectionShutdownException
          // OkHttp repeats nothing after a ProtocolException.
          throw if (!isPost || isUnread) failure else ProtocolException("$failure")
        }
      }
      .build()
  }
  // After this limit OkHttp tests the connection before it uses it again. Otherwise all requests after a tunnel would wait
  // for a dead one. The script's own limit of 30 seconds tells OkHttp nothing, so this one must come before it. Regular
  // pings would end slow connections that still deliver. Pictures may take longer.
  NetworkingModule.setCustomClientBuilder { it.readTimeout(28, TimeUnit.SECONDS) }
}
