/*
 * Turns lists into CommonVector payloads, and payload bytes back into messages that are looked up
 * by the name of their type. The typed parsers go through ParseProtobuff and cast its result, so
 * missing and broken bytes are logged in one place.
 */
#include "net/ProtoUtil.h"

#include "engine/Log.h"
#include "proto/PbMethodSerializer.h"

// A fraction matches neither test and is dropped silently. The order between numbers and texts is
// lost: 7, "a", 9 become 7, 9 in aLong and "a" in aString.
void ProtoValue::AddTo(CommonVector& vector) const {
  if (const auto* number = std::get_if<std::int64_t>(&value_)) vector.aLong.push_back(*number);
  if (const auto* text = std::get_if<std::string_view>(&value_)) vector.aString.emplace_back(*text);
}

CommonVector ProtoUtil::GetCommonVector(const List<std::int32_t>& values) {
  return List<std::int64_t>(values.begin(), values.end());
}

CommonVector ProtoUtil::GetCommonVector(const List<std::int64_t>& values) { return values; }

CommonVector ProtoUtil::GetCommonVector(const List<std::string>& texts) { return {{}, texts}; }

CommonVector ProtoUtil::GetCommonVector(std::initializer_list<ProtoValue> values) {
  CommonVector vector;
  for (const ProtoValue& value : values) value.AddTo(vector);
  return vector;
}

Ptr<Message> ProtoUtil::ParseProtobuff(std::string_view type, const std::optional<Bytes>& data) {
  if (!data) {
    Log::Error("---- Error CS PbWrapper: null data to parse pb!");
    return nullptr;
  }
  try {
    const Type* known = Type::Named(type);
    const int key = known ? PbMethodSerializer::GetKeyImpl(*known) : -1;
    // Thrown to land in the catch below, so that an unknown name and a type without a key leave
    // the same way as broken bytes.
    if (key < 0) throw std::invalid_argument("no such message: " + std::string(type));
    return PbMethodSerializer::Deserialize(key, *data);
  } catch (const std::exception& error) {
    Log::Error(std::string("----ERROR CS PbWrapper - Deserialize proto data: ") + error.what());
    return nullptr;
  }
}

Ptr<CommonVector> ProtoUtil::ParseCommonVector(const std::optional<Bytes>& data) {
  return ParseProtobuff("CommonVector", data).As<CommonVector>();
}

Ptr<ListCommonVector> ProtoUtil::ParseListCommonVector(const std::optional<Bytes>& data) {
  return ParseProtobuff("ListCommonVector", data).As<ListCommonVector>();
}

DESCRIBE_RECORD(ProtoUtil, void, ParseProtobuff, ParseCommonVector, ParseListCommonVector)
