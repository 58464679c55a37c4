/*
 * Takes numbers, flags and strings off a string of bytes. The Read methods check the room first,
 * move pos, and then decode the bytes just behind it; the Get methods with an index leave pos
 * alone.
 */
#include "net/ByteBuf.h"

#include <bit>
#include <stdexcept>

#include "engine/Log.h"
#include "engine/Numbers.h"

void ByteBuf::SetData(const Bytes& bytes, int position) {
  buffer = bytes;
  pos = position;
}

void ByteBuf::AssertOffsetAndLength(int offset, int length) const {
  if (!CanAccess(offset, length)) throw std::out_of_range("past the end of the bytes");
}

// Undoes the sign: the byte FF is read as -1 and becomes 255 here.
int ByteBuf::GetByte(int index) const { return static_cast<std::uint8_t>(GetSByte(index)); }

int ByteBuf::GetSByte(int index) const {
  return CanAccess(index, 1) ? static_cast<std::int8_t>(buffer[index]) : 0;
}

float ByteBuf::GetFloat(int index) const {
  // Reinterprets the bits instead of converting the number: 3F 80 00 00 gives 1.0.
  return CanAccess(index, 4) ? std::bit_cast<float>(Int32(ReadLittleEndian(index, 4))) : 0;
}

std::int64_t ByteBuf::ReadLittleEndian(int offset, int count) const {
  // Unlike the other reads, this one throws when the bytes don't suffice.
  AssertOffsetAndLength(offset, count);
  // Unsigned, so that bytes shift up without regard to a sign: 00 00 01 02 gives 258. Four bytes
  // aren't sign-extended, hence the Int32 in the callers.
  std::uint64_t value = 0;
  for (int i = 0; i < count; ++i)
    value = value << 8 | static_cast<std::uint8_t>(buffer[offset + i]);
  return static_cast<std::int64_t>(value);
}

// Whether so many bytes are left; steps over them.
bool ByteBuf::Advance(int length, const char* operation) {
  if (CanRead(length)) {
    pos += length;
    return true;
  }
  Log::Error(Format("Insufficient data for {0}, skipping...", operation));
  return false;
}

int ByteBuf::ReadByte() {
  if (CanRead(1)) return GetByte(pos++);
  Log::Warning("Insufficient data for ReadByte, skipping...");
  return 0;
}

int ByteBuf::ReadSByte() { return Advance(1, "ReadSByte") ? GetSByte(pos - 1) : 0; }

bool ByteBuf::ReadBoolean() { return Advance(1, "ReadBoolean") && GetByte(pos - 1) == 1; }

int ByteBuf::ReadInt() { return Advance(4, "ReadInt") ? Int32(ReadLittleEndian(pos - 4, 4)) : 0; }

std::int64_t ByteBuf::ReadLong() {
  return Advance(8, "ReadLong") ? ReadLittleEndian(pos - 8, 8) : 0;
}

float ByteBuf::ReadFloat() { return Advance(4, "ReadFloat") ? GetFloat(pos - 4) : 0; }

// For a length that comes from the data and may be anything.
bool ByteBuf::HasBytes(int length) const {
  // CanRead alone would accept a negative length, since it only compares it with what is left.
  if (length >= 0 && CanRead(length)) return true;
  Log::Error(Format("Insufficient data for ReadBytes. Expected: {0}, Available: {1}", length,
                    ReadableBytes()));
  return false;
}

void ByteBuf::ReadBytes(Bytes& destination) {
  const int length = Size(destination);
  // The size of the destination says how much to read. On failure it gets as many zero bytes, and
  // pos stays.
  if (HasBytes(length))
    destination = GetStringName(length);
  else
    destination = NewByteArray(length);
}

std::string ByteBuf::GetStringName(int length) {
  if (!HasBytes(length)) return "";
  pos += length;
  return buffer.substr(pos - length, length);
}
