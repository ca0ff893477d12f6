#pragma once

#include <string>
#include <string_view>

#include "Data/Files/PathTranslator.h"
#include "Engine/Records/Record.h"

// Reads JSON data files, encrypted or not. What is wrong in a file is a JsonException that names the file as well:
// "Season_Data.json[12].StartDate: not a text".
namespace Nimb::Data::FileUtils {

void Load(const JsonFileDescriptor& file, FunctionRef<void(JsonReader&)> read);
template <class T>
T Load(const JsonFileDescriptor& file) {
    T value{};
    Load(file, [&](JsonReader& reader) {
        if (!reader.IsNull()) JsonForm<T>::Read(reader, value);
    });
    return value;
}
// The whole text.
std::string Load(const JsonFileDescriptor& file);

// Throws a FileNotFoundException when there is neither form of the file.
template <class T>
T LoadJson(const PathTranslator& pathTranslator, std::string_view relPathWithoutExt) {
    return Load<T>(pathTranslator.TranslateJsonPath(relPathWithoutExt));
}

}
