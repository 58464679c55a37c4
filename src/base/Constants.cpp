/*
 * Looks up addresses and ports in Settings at each call, so Settings has to be open before the
 * first one. Three ports have a default.
 */
#include "base/Constants.h"

#include "engine/Stores.h"

std::string Constants::URL_GAME_PREFIX_VIE() { return Settings::Get("api_vie"); }
std::string Constants::PORT_API_VIE() { return Settings::Get("api_vie_port", "443"); }
std::string Constants::URL_GAME_PREFIX_CAM() { return Settings::Get("api_cam"); }
std::string Constants::PORT_API_CAM() { return Settings::Get("api_cam_port", "7102"); }
std::string Constants::URL_GAME_PREFIX_HOME() { return Settings::Get("api_home"); }
std::string Constants::PORT_API_HOME() { return Settings::Get("api_home_port", "7103"); }
std::string Constants::TEST_TIME_OUT() { return Settings::Get("api_test_time_out"); }

bool Constants::IsDeveloperDevice() {
  // An unset entry means no; without the check for empty it would match an empty device id.
  const auto developer = Settings::Get("developer_device");
  return !developer.empty() && developer == Device::UniqueId();
}
