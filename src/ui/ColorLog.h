#pragma once

// Colours of log lines, by what they tell.
namespace ColorLog {

inline constexpr char SendService[] = "#00ff00";
inline constexpr char ReceiveService[] = "#f7e223";
inline constexpr char LogOpenPopup[] = "#e629d9";
inline constexpr char LogServerSend[] = "#00b3ff";

}  // namespace ColorLog
