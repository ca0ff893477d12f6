#pragma once

#include <filesystem>
#include <istream>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "Data/Files/Fwd.h"

namespace Nimb::Data {

// A data file that was found, in one of its two forms.
struct JsonFileDescriptor {
    std::filesystem::path TranslatedPath;
    bool Encrypted = false;

    explicit operator bool() const { return !TranslatedPath.empty(); }
    bool Exists() const;
};

// Finds the downloaded data files. Their paths are relative to one folder, with "/" on every platform. Names that come
// from servers may try to lead out of it: there is nothing at such a path.
class PathTranslator {
public:
    explicit PathTranslator(std::filesystem::path rootPath) : _rootPath(std::move(rootPath)) {}

    // Throws a FileNotFoundException for a path that leads out of the folder.
    std::filesystem::path TranslateRelPath(std::string_view relPath) const;
    bool Exists(std::string_view relPath) const;
    // Throws a FileNotFoundException when there is none.
    std::unique_ptr<std::istream> OpenReadWithPathTranslation(std::string_view relPath) const;
    // Null when there is none.
    std::unique_ptr<std::istream> TryOpenReadWithPathTranslation(std::string_view relPath) const;
    std::string ReadToEndWithPathTranslation(std::string_view relPath) const;

    // JSON files are there as ".enc" or as ".json". The encrypted form wins.
    bool ExistJsonPath(std::string_view relPathWithoutExt) const;
    std::optional<JsonFileDescriptor> TryTranslateJsonPath(std::string_view relPathWithoutExt) const;
    std::optional<JsonFileDescriptor> TryTranslateJsonPathWithExt(std::string_view relPathWithExt) const;
    // These throw a FileNotFoundException with the path as it was given.
    JsonFileDescriptor TranslateJsonPath(std::string_view relPathWithoutExt) const;
    JsonFileDescriptor TranslateJsonPathWithExt(std::string_view relPathWithExt) const;

private:
    std::filesystem::path _rootPath;
};

}
