#pragma once
#include <variant>

#include "engine/Json.h"
#include "proto/Envelopes.h"

// One value of a mixed list: whole numbers and texts are sent, fractions are not.
class ProtoValue {
 public:
  template <std::integral T>
  ProtoValue(T value) : value_(static_cast<std::int64_t>(value)) {}
  template <class E>
  requires std::is_enum_v<E> ProtoValue(E value) : value_(static_cast<std::int64_t>(value)) {}
  ProtoValue(double value) : value_(value) {}
  ProtoValue(std::string_view value) : value_(value) {}
  ProtoValue(const std::string& value) : value_(value) {}
  ProtoValue(const char* value) : value_(value) {}

  void AddTo(CommonVector& vector) const;

 private:
  std::variant<std::int64_t, double, std::string_view> value_;
};

// Builds and reads payloads.
class ProtoUtil {
 public:
  static CommonVector GetCommonVector(const List<std::int32_t>& values);
  static CommonVector GetCommonVector(const List<std::int64_t>& values);
  static CommonVector GetCommonVector(const List<std::string>& texts);
  // Numbers and texts go to their own lists.
  static CommonVector GetCommonVector(std::initializer_list<ProtoValue> values);

  // The bytes as the message of that name. Logs, and answers none, when there are no bytes, when
  // they are broken, and when there is no such message.
  static Ptr<Message> ParseProtobuff(std::string_view type, const std::optional<Bytes>& data);
  static Ptr<CommonVector> ParseCommonVector(const std::optional<Bytes>& data);
  static Ptr<ListCommonVector> ParseListCommonVector(const std::optional<Bytes>& data);

  // A record as the payload of an event that stays in the process; another class gives none.
  template <class T>
  static Bytes ObjectToByteArray(const T& object) {
    return WriteRecord(object);
  }
  template <class T>
  static Ptr<T> ByteArrayToObject(const Bytes& bytes) {
    return ReadStored(bytes).Single<T>();
  }

  DESCRIBED
};
