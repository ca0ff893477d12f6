/*
 * Reads a whole data file as text, decrypting it when its descriptor says so, and can pass that
 * text on to a JSON reader. Format and JSON errors are thrown anew with the file's name in front.
 */
#include "Data/Files/FileUtils.h"

#include <fstream>

#include "Base/Types/JsonConvertWrap.h"
#include "Data/Files/AesCryptography.h"
#include "Data/Files/ByteOrderMark.h"

namespace Nimb::Data::FileUtils {

namespace {

std::string Name(const JsonFileDescriptor& file) { return file.TranslatedPath.filename().string(); }

}

void Load(const JsonFileDescriptor& file, FunctionRef<void(JsonReader&)> read) {
    const std::string text = Load(file);
    try {
        JsonReader::Read(text, read);
    } catch (const JsonException& error) {
        const std::string message = error.Message();
        // A message that starts with an index follows the name directly, others follow after a
        // colon.
        throw JsonException(Name(file) + (message.starts_with('[') ? "" : ": ") + message, std::current_exception());
    }
}

std::string Load(const JsonFileDescriptor& file) {
    std::unique_ptr<std::istream> stream = std::make_unique<std::ifstream>(file.TranslatedPath, std::ios::binary);
    if (!*stream) throw IoException(Name(file) + ": cannot be opened");
    if (!file.Encrypted) return WithoutByteOrderMark(JsonConvertWrap::ReadAll(*stream));
    // The decrypting stream takes over the file stream, so this one variable owns both.
    stream = AesCryptography::CreateDecryptStream(std::move(stream));
    try {
        // Decryption happens during this read, so broken content shows up here and not when the
        // stream is made.
        return WithoutByteOrderMark(JsonConvertWrap::ReadAll(*stream));
    } catch (const FormatException& error) {
        throw FormatException(Name(file) + ": " + error.Message(), std::current_exception());
    }
}

}
