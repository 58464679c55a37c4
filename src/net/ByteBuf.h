#pragma once
#include "engine/Describe.h"

using namespace engine;

// Reads values from bytes, most significant byte first. A read past the end logs, answers 0 and
// does not move.
class ByteBuf {
 public:
  Bytes buffer;
  int pos = 0;  // of the next read

  ByteBuf() = default;
  explicit ByteBuf(Bytes buffer) : buffer(std::move(buffer)) {}

  static Bytes NewByteArray(int length) { return Bytes(static_cast<std::size_t>(length), '\0'); }

  void SetData(const Bytes& bytes, int position);
  void Reset() { pos = 0; }

  bool CanRead(int length) const { return CanAccess(pos, length); }
  int ReadableBytes() const { return Size(buffer) - pos; }
  bool CanAccess(int offset, int length) const {
    return offset >= 0 && length <= Size(buffer) - offset;
  }
  void AssertOffsetAndLength(int offset, int length) const;  // throws

  // At a position: 0 where there is nothing.
  int GetByte(int index) const;
  int GetSByte(int index) const;
  float GetFloat(int index) const;
  // Despite its name: the first byte counts most.
  std::int64_t ReadLittleEndian(int offset, int count) const;

  int ReadByte();
  int ReadSByte();
  bool ReadBoolean();
  int ReadInt();
  std::int64_t ReadLong();
  float ReadFloat();
  void ReadBytes(Bytes& destination);  // as many as it holds
  std::string GetStringName(int length);

  DESCRIBE(ByteBuf, void, NewByteArray, SetData, Reset, CanRead, ReadableBytes, CanAccess, GetByte,
           GetSByte, GetFloat, ReadLittleEndian, ReadByte, ReadSByte, ReadBoolean, ReadInt,
           ReadLong, ReadFloat, GetStringName)

 private:
  bool Advance(int length, const char* operation);
  bool HasBytes(int length) const;
};
