#pragma once
#include "engine/Use.h"

enum class Language : std::int32_t { VI = 1, KM = 2 };

// What the build fixes. The addresses are settings of the installation.
class Constants {
 public:
  static constexpr std::string_view PLAYER = "Player";  // tags
  static constexpr std::string_view WALL = "Wall";
  static constexpr std::string_view OS = "ANDROID";
  static constexpr std::string_view VERSION_VN = "1.0.0";
  static constexpr std::string_view VERSION = "1.0.0";
  static constexpr bool USE_ASSET_BUNDLE = true;
  static constexpr bool LOAD_BUILD_IN_RES_PACK_2 = true;
  static constexpr float CONNECTION_TIMEOUT = 15;  // seconds, of an HTTP request

  // The client language: picks the table files and the region of the HTTP API.
  static inline Language DEFAULT_LANGUAGE = Language::VI;

  // Scheme and host of the HTTP API: for each region, and of a test server.
  static std::string URL_GAME_PREFIX_VIE();
  static std::string PORT_API_VIE();
  static std::string URL_GAME_PREFIX_CAM();
  static std::string PORT_API_CAM();
  static std::string URL_GAME_PREFIX_HOME();
  static std::string PORT_API_HOME();

  // Where about half of the HTTP requests go instead, to try out time-outs; "" in shipped builds.
  static std::string TEST_TIME_OUT();
  // Whether this device shows the developer tools.
  static bool IsDeveloperDevice();
};
ENUM_NAMES(Language, VI, KM)
