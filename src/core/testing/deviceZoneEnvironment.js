const { TestEnvironment } = require('jest-environment-node');

/** Lets a test move the device to another time zone: only the process's real environment does that. */
module.exports = class DeviceZoneEnvironment extends TestEnvironment {
  async setup() {
    await super.setup();
    const before = process.env.TZ;
    this.global.setDeviceZone = (zone) => {
      process.env.TZ = zone;
    };
    this.restoreZone = () => {
      if (before === undefined) delete process.env.TZ;
      else process.env.TZ = before;
    };
  }

  async teardown() {
    this.restoreZone();
    await super.teardown();
  }
};
