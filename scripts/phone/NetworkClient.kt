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

/** Sets up the HTTP client for the requests of the JavaScript code. Call this before React Native starts. */
fun setUpNetworkClient() {
  // React Native's own client stores every answer on the disk, where it stays readable after a sign-out.
  OkHttpClientProvider.setOkHttpClientFactory {
    OkHttpClientProvider.createClientBuilder()
      // Sends all requests of the first screen at once. The default is five at a time.
      .dispatcher(Dispatcher().apply { maxRequestsPerHost = 12 })
      // OkHttp tries one address after the other without a limit. In some offices IPv6 doesn't work, so try IPv4 first.
      .dns(object : Dns {
        override fun lookup(hostname: String) = Dns.SYSTEM.lookup(hostname).sortedBy { it is Inet6Address }
      })
      // When a connection breaks, OkHttp would repeat each POST, also an order that may have arrived. Repeat only those
      // that the server can't have read. For all others, the JavaScript code first checks whether the order exists.
      // OkHttp's own switch, `isOneShot`, would repeat none at all.
      .addNetworkInterceptor { chain ->
        val isPost = chain.request().method == "POST"
        val connection = chain.connection()!!
        // The backend closes idle connections. Over HTTP/1.1, OkHttp checks for that only if a connection was idle for
        // ten seconds. So check here before each POST. Closing such a connection makes the request fail, and OkHttp
        // repeats it on another one.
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
  // After this limit, OkHttp tests a connection before it uses it again. Otherwise all requests after a tunnel would
  // wait for a dead connection. The limit must be shorter than the 30 seconds in the JavaScript code, which OkHttp
  // doesn't notice. Regular pings instead would end slow connections that still work. Pictures have no such limit.
  NetworkingModule.setCustomClientBuilder { it.readTimeout(28, TimeUnit.SECONDS) }
}
