/*
 * Packs events into the JSON body that the log service gets, and compresses it with gzip.
 * LogPacket holds the event objects and writes them out when asked; OfflineLogPacket is made from
 * one and keeps their finished JSON instead, so that Serialize can store it and the stream
 * constructor can bring it back. Both build their body through PacketText, which takes the sending
 * time at that moment, while the message id of a packet stays the same.
 */
#include "CorvishSDK/Telemetry/LogPacket.h"

#include <zlib.h>

#include <array>

#include "Engine/Core/Errors.h"
#include "Engine/Core/Guid.h"

namespace Nimb::CorvishSDK {

namespace {

// Far more than ten events take.
constexpr std::size_t longestText = 16 << 20;

// Gives the inside of a JSON array without its brackets, as in "{...}, {...}"; no events give an
// empty text.
std::string JoinEvents(const EventList& events) {
    std::string text;
    for (const auto& event : events) {
        if (!text.empty()) text += ", ";
        event->SerializeToJson(text);
    }
    return text;
}

std::string PacketText(const std::string& messageId, const std::string& events) {
    return "{\"messageId\": \"" + messageId + "\", \"sentAt\": \"" + TimestampText() + "\", \"events\": [" + events +
           "]}";
}

// Seven bits to a byte, the lowest first.
void WriteText(std::ostream& stream, const std::string& text) {
    // A length of 300 becomes the bytes AC 02: the low seven bits, 2C, with the high bit set to
    // say that more follows, then 300 >> 7 = 2.
    std::size_t length = text.size();
    for (; length >= 0x80; length >>= 7) stream.put(static_cast<char>(length | 0x80));
    stream.put(static_cast<char>(length));
    stream.write(text.data(), static_cast<std::streamsize>(text.size()));
}

std::string ReadText(std::istream& stream) {
    std::size_t length = 0;
    for (int shift = 0;; shift += 7) {
        const int byte = stream.get();
        // At the end of the stream get() gives a negative number, which no real byte does. Shifts
        // of 0 to 28 allow five length bytes; a sixth is refused, so damaged data cannot shift
        // without end.
        if (byte < 0 || shift > 28) throw FormatException("A kept packet of events ends too early.");
        length |= static_cast<std::size_t>(byte & 0x7F) << shift;
        if (!(byte & 0x80)) break;
    }
    // Checked before the text is allocated, so a damaged length cannot claim a huge block of
    // memory.
    if (length > longestText) throw FormatException("A kept packet of events is too long.");
    std::string text(length, '\0');
    if (!stream.read(text.data(), static_cast<std::streamsize>(length))) {
        throw FormatException("A kept packet of events ends too early.");
    }
    return text;
}

// In zlib, 16 added to the window bits chooses the gzip wrapper. Both directions use it, so
// unpacking refuses plain zlib data.
constexpr int gzipWindow = MAX_WBITS + 16;

}

std::string Gzip::Compress(std::string_view text) {
    z_stream stream{};
    if (deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, gzipWindow, 8, Z_DEFAULT_STRATEGY) != Z_OK) {
        throw InvalidOperationException("Events cannot be compressed.");
    }
    // deflateBound gives the largest size the result can have, so a single deflate call with
    // Z_FINISH is enough and no loop is needed.
    std::string bytes(deflateBound(&stream, text.size()), '\0');
    stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(text.data()));
    stream.avail_in = static_cast<uInt>(text.size());
    stream.next_out = reinterpret_cast<Bytef*>(bytes.data());
    stream.avail_out = static_cast<uInt>(bytes.size());
    const int result = deflate(&stream, Z_FINISH);
    bytes.resize(stream.total_out);
    deflateEnd(&stream);
    // Thrown only after deflateEnd, so that zlib's memory is freed on failure too.
    if (result != Z_STREAM_END) throw InvalidOperationException("Events cannot be compressed.");
    return bytes;
}

std::string Gzip::Decompress(std::string_view bytes, std::size_t limit) {
    z_stream stream{};
    if (inflateInit2(&stream, gzipWindow) != Z_OK) throw InvalidOperationException("Events cannot be unpacked.");
    stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(bytes.data()));
    stream.avail_in = static_cast<uInt>(bytes.size());
    std::string text;
    std::array<char, 65536> buffer;
    int result = Z_OK;
    // The limit is tested after each piece, so the text outgrows it by at most one buffer before
    // the loop stops. Input that breaks off makes inflate return something other than Z_OK, which
    // ends the loop without Z_STREAM_END and leads to the exception below.
    while (result == Z_OK && text.size() <= limit) {
        stream.next_out = reinterpret_cast<Bytef*>(buffer.data());
        stream.avail_out = buffer.size();
        result = inflate(&stream, Z_NO_FLUSH);
        text.append(buffer.data(), buffer.size() - stream.avail_out);
    }
    inflateEnd(&stream);
    if (result != Z_STREAM_END || text.size() > limit) throw FormatException("The kept events are damaged.");
    return text;
}

LogPacket::LogPacket(std::string uri, EventList events)
    : _uri(std::move(uri)), _messageId(Guid::New().ToString()), _events(std::move(events)) {}
std::string LogPacket::ToString() const { return PacketText(_messageId, JoinEvents(_events)); }
std::string LogPacket::Gzip() const { return CorvishSDK::Gzip::Compress(ToString()); }

// Takes a message id of its own, not that of the LogPacket, and writes the events out now, so the
// event objects are no longer needed.
OfflineLogPacket::OfflineLogPacket(const LogPacket& logPacket)
    : _messageId(Guid::New().ToString()), _uri(logPacket.Uri()), _events(JoinEvents(logPacket.Events())) {}
// Members are initialized in the order of their declaration, and this must stay the order in which
// Serialize writes them: id, address, events.
OfflineLogPacket::OfflineLogPacket(std::istream& stream)
    : _messageId(ReadText(stream)), _uri(ReadText(stream)), _events(ReadText(stream)) {}
void OfflineLogPacket::Serialize(std::ostream& stream) const {
    for (const std::string* text : {&_messageId, &_uri, &_events}) WriteText(stream, *text);
}
std::string OfflineLogPacket::ToString() const { return PacketText(_messageId, _events); }
std::string OfflineLogPacket::GetBytes() const { return Gzip::Compress(ToString()); }

}
