/*
 * Appends the bytes of values to a message and takes them off its front in the same order; a text
 * travels as a 32-bit count and then its bytes.
 */
#include "Engine/Rooms/Wire.h"

#include "Engine/Core/Errors.h"

namespace Nimb::Engine {

void WireWriter::WriteBytes(const void* bytes, std::size_t size) {
    const auto* first = static_cast<const std::uint8_t*>(bytes);
    _data.insert(_data.end(), first, first + size);
}

void WireReader::ReadBytes(void* bytes, std::size_t size) {
    if (size > _rest.size()) throw FormatException("The message ends too early.");
    // An empty value may give a null pointer, which memcpy must not get.
    if (size > 0) std::memcpy(bytes, _rest.data(), size);
    _rest = _rest.subspan(size);
}

std::size_t WireReader::ReadCount() {
    const auto count = Read<std::uint32_t>();
    // Checked before callers take memory by it: with 5 bytes left, a count of 6 is refused.
    if (count > _rest.size()) throw FormatException("The message holds less than it says.");
    return count;
}

void WireForm<std::string>::Write(WireWriter& writer, const std::string& value) {
    writer(static_cast<std::uint32_t>(value.size()));
    writer.WriteBytes(value.data(), value.size());
}

void WireForm<std::string>::Read(WireReader& reader, std::string& value) {
    value.resize(reader.ReadCount());
    reader.ReadBytes(value.data(), value.size());
}

}
