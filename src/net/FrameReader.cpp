/*
 * Writes single frames and cuts received bytes back into them. Feed appends what arrives to the
 * kept bytes, hands on each complete frame and keeps a partial one for the next call.
 */
#include "net/FrameReader.h"

#include <algorithm>

#include "engine/Log.h"
#include "net/IAction.h"

namespace {

std::uint32_t Length(std::string_view header) {
  std::uint32_t length = 0;
  // Without the cast a byte from 0x80 up could count as negative and spoil the higher bits; 0, 0,
  // 1, 2 gives 258.
  for (const char c : header.substr(2, 4)) length = length << 8 | static_cast<unsigned char>(c);
  return length;
}

}  // namespace

Bytes FrameOf(char kind, std::string_view body) {
  Bytes frame{'T', kind};
  for (const int shift : {24, 16, 8, 0}) frame += static_cast<char>(body.size() >> shift);
  return frame.append(body);
}

bool FrameReader::Feed(std::string_view bytes, const Receiver& receiver) {
  kept_.append(bytes);
  std::string_view rest = kept_;
  while (rest.size() >= kHeaderSize) {
    const auto magic = rest.substr(0, 2);
    if (std::ranges::find(IAction::magics, magic) == std::end(IAction::magics)) {
      Log::Warning("-------------------------- Magic fail:" + std::string(magic));
      return false;
    }
    const std::size_t length = Length(rest);
    if (length > kLongestBody) {
      Log::Warning("=============================Length too long");
      return false;
    }
    if (rest.size() < kHeaderSize + length) break;
    receiver(magic, Bytes(rest.substr(kHeaderSize, length)));
    rest.remove_prefix(kHeaderSize + length);
  }
  // `rest` is a view into `kept_`, so nothing may be erased before the loop is done with it.
  kept_.erase(0, kept_.size() - rest.size());
  return true;
}
