/*
 * Converts between text and the values that the client works with: JSON lists, shortened amounts,
 * links, and bytes as text that fits an address. The list readers parse through ParseList, which
 * throws ReadError when the text is no list, and To2ListInt builds on To2ListLong. JsonToListPE
 * looks its stats up in DbManager, so those tables must be loaded first. GenerateCodeVerifier and
 * GenerateCodeChallenge belong together: the second hashes what the first made.
 */
#include "base/DataUtils.h"

#include <charconv>
#include <iterator>
#include <limits>
#include <protozero/varint.hpp>

#include "base/SettingManager.h"
#include "config/DbManager.h"
#include "engine/Assets.h"
#include "engine/Crypto.h"
#include "engine/Log.h"
#include "engine/Stores.h"

namespace {

// Chosen before the template for strings, which from_chars cannot read.
void Convert(const std::string& text, std::string& value) { value = text; }
template <class T>
void Convert(const std::string& text, T& value) {
  // The whole text has to be the number: "12a", " 12", "+5" and "" all throw, as does a number too
  // large for the type.
  const char* end = text.data() + text.size();
  if (const auto read = std::from_chars(text.data(), end, value);
      read.ec != std::errc() || read.ptr != end)
    throw ReadError("no number: " + text);
}

Json ParseList(std::string_view text) {
  Json json = Json::Parse(text);
  if (!json.IsList()) throw ReadError("no JSON list: " + std::string(text));
  return json;
}

// A number times a power of ten, or the nearest one that fits.
std::int64_t Saturated(std::int64_t value, std::int64_t factor) {
  // The sign of the value alone picks the limit, so the factor must not be negative.
  std::int64_t product;
  if (!__builtin_mul_overflow(value, factor, &product)) return product;
  return value < 0 ? std::numeric_limits<std::int64_t>::min()
                   : std::numeric_limits<std::int64_t>::max();
}
std::int64_t SaturatedSum(std::int64_t a, std::int64_t b) {
  // A sum overflows only when both numbers have the same sign, so looking at one is enough.
  std::int64_t sum;
  if (!__builtin_add_overflow(a, b, &sum)) return sum;
  return b < 0 ? std::numeric_limits<std::int64_t>::min()
               : std::numeric_limits<std::int64_t>::max();
}

}  // namespace

template <class T>
List<T> DataUtils::StringToList(std::string_view text) {
  if (text.empty()) return {};
  const Json json = ParseList(text);
  List<T> list(static_cast<std::size_t>(json.Size()));
  for (int i = 0; i < json.Size(); ++i) Convert(json[i].Text(), list[i]);
  return list;
}
// The template's body is in this file, so a further element type needs its own line here, or its
// callers do not link.
template List<std::int32_t> DataUtils::StringToList(std::string_view);
template List<std::int64_t> DataUtils::StringToList(std::string_view);
template List<float> DataUtils::StringToList(std::string_view);
template List<std::string> DataUtils::StringToList(std::string_view);

List<List<std::int64_t>> DataUtils::To2ListLong(std::string_view text) {
  const Json json = ParseList(text);
  List<List<std::int64_t>> lists;
  for (int i = 0; i < json.Size(); ++i) lists.push_back(ConvertJsonArrayToListLong(json[i]));
  return lists;
}

List<List<int>> DataUtils::To2ListInt(std::string_view text) {
  List<List<int>> lists;
  for (const auto& list : To2ListLong(text)) lists.push_back(ConvertListLongToInt(list));
  return lists;
}

List<Ptr<PointInfoModel>> DataUtils::JsonToListPE(std::string_view text) {
  const Json json = ParseList(text);
  List<Ptr<PointInfoModel>> stats;
  // Points that the table does not know are left out, so the result can be shorter than the JSON
  // list.
  for (int i = 0; i < json.Size(); ++i)
    if (const auto stat = DbManager::GetInstance()->pointInfos.Find(json[i]["point"].Int())) {
      stat->value = static_cast<float>(json[i]["value"].Number());
      stats.push_back(stat);
    }
  return stats;
}

List<int> DataUtils::ConvertStringToArrayObject(std::string_view link) {
  constexpr std::string_view kPrefix = "goto:event:";
  std::string id(link);
  // Searches from the start after each removal, so a prefix that forms when the pieces join goes
  // as well. "goto:event:12" leaves "12".
  for (auto at = id.find(kPrefix); at != id.npos; at = id.find(kPrefix))
    id.erase(at, kPrefix.size());
  if (!IsLongNumber(id)) throw ReadError("no event: " + std::string(link));
  return {Int32(ToInt64(id))};
}

List<std::int64_t> DataUtils::ConvertJsonArrayToListLong(const Json& array) {
  if (!array.IsList()) Log::Info("---- Null list json array input");
  List<std::int64_t> list;
  for (int i = 0; i < array.Size(); ++i) list.push_back(array[i].Int64());
  return list;
}

List<NotifyOfType> DataUtils::ListLongToListNotifyOfType(const List<std::int64_t>& ids) {
  List<NotifyOfType> list;
  for (const auto id : ids) list.push_back(NotifyOfType{Int32(id)});
  return list;
}

bool DataUtils::IsLongNumber(std::string_view text) {
  std::string number = Trim(text);
  // from_chars accepts a minus but no plus, so one plus is taken off first. "+-5" keeps its plus
  // and fails, as do "++5", "", "5.0" and numbers beyond 64 bits.
  if (number.starts_with('+') && !number.starts_with("+-")) number.erase(0, 1);
  std::int64_t value;
  const char* end = number.data() + number.size();
  const auto read = std::from_chars(number.data(), end, value);
  return read.ec == std::errc() && read.ptr == end;
}

std::int64_t DataUtils::CastStrToLong(std::string_view text) {
  if (IsLongNumber(text)) return ToInt64(text);
  constexpr std::int64_t kThousand = 1000;
  std::string rest = Lower(text);
  // What the numbers before and behind a suffix count.
  std::int64_t sum = 0, before = kThousand, after = 1;
  // The letters go from the smallest unit to the largest, each worth a thousand of the one before.
  // "1m2k3" is first split at k: 3 is added and "1m2" remains. Split at m, the 2 counts thousands
  // and the 1 a million, which makes 1002003. In "2k5" the 5 counts ones, so it gives 2005.
  for (const char letter : std::string_view("kmbtq")) {
    const auto parts = Split(rest, letter);
    if (parts.size() == 2 && IsLongNumber(parts[1]))
      sum = SaturatedSum(sum, Saturated(ToInt64(parts[1]), after));
    if (IsLongNumber(parts[0])) return SaturatedSum(sum, Saturated(ToInt64(parts[0]), before));
    rest = parts[0];
    after = before;
    // After the last letter this reaches 10 to the power of 18, which still fits 64 bits.
    before *= kThousand;
  }
  return sum;
}

bool DataUtils::IsOkName(std::string_view name) {
  if (name.empty() || name.find_first_of("<>\"'()[]*") != name.npos) return false;
  for (const auto word : {"update", "insert", "select"})
    if (Contains(name, word)) return false;
  return true;
}

Bytes DataUtils::Selialize(const FormatValue& value) {
  Bytes bytes;
  // The length comes first, in bytes and as a varint: "abc" becomes the byte 3 and the text, while
  // a length of 200 takes two bytes.
  protozero::write_varint(std::back_inserter(bytes), value.Text().size());
  return bytes + value.Text();
}

std::string DataUtils::Md5Sum(std::string_view text) { return Md5Hex(text); }
std::string DataUtils::GetCp() { return SettingManager::GetCp(); }
std::string DataUtils::GetNetworkOperatorName() { return Device::CarrierName(); }

std::string DataUtils::GenerateCodeVerifier(int length) {
  constexpr std::string_view kLetters =
      "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789-._~";
  // There are 66 letters, so this is 198: bytes from 198 up are dropped, and each letter stands
  // for three values. With all 256, the first 58 letters would stand for four.
  constexpr unsigned kFair = 256 / kLetters.size() * kLetters.size();  // no letter comes more often
  std::string verifier;
  // Dropped bytes leave the text short, so more are drawn until it is full; a length of 0 or less
  // gives "".
  while (Size(verifier) < length)
    for (const char byte : SecureRandom(length))
      if (const auto value = static_cast<unsigned char>(byte);
          value < kFair && Size(verifier) < length)
        verifier += kLetters[value % kLetters.size()];
  return verifier;
}

std::string DataUtils::GenerateCodeChallenge(std::string_view verifier) {
  return Base64UrlEncode(Sha256(verifier));
}

std::string DataUtils::Base64UrlEncode(std::string_view bytes) {
  std::string text = Base64Encode(bytes);
  std::ranges::replace(text, '+', '-');
  std::ranges::replace(text, '/', '_');
  // The padding is cut off: the single byte 255 is "/w==" in Base64 and "_w" here. For an empty
  // text npos + 1 wraps round to 0, so it stays empty.
  text.resize(text.find_last_not_of('=') + 1);
  return text;
}

Ptr<Sprite> DataUtils::LoadSpriteFromAtlas(std::string_view atlas, std::string_view name) {
  const auto sprites =
      Resources::Load<SpriteAtlas>("_QVEX/_Pack/SpriteAtlasPack/atlas_" + std::string(atlas));
  // A missing atlas and a missing picture end the same way, with one logged error and none as the
  // result.
  auto sprite = sprites ? sprites->GetSprite(name) : nullptr;
  if (!sprite) Log::Error(Format("Can found :{0} in atlas: {1}", name, atlas));
  return sprite;
}
