/*
 * Reads macro scripts as lines of text and builds the paths of videos.
 */
#include "Data/Structures/MediaFiles.h"

#include <filesystem>

#include "Data/Files/ResourcePath.h"
#include "Data/Structures/DataPaths.h"

namespace Nimb::Data {

std::vector<std::string> MacroLoader::LoadAllLines(std::string_view filePathWithoutExt) const {
    // Replaces an extension that is already there: "a.b" becomes "a.txt", not "a.b.txt".
    const std::string path = std::filesystem::path(filePathWithoutExt).replace_extension(".txt");
    const auto stream = _pathTranslator.OpenReadWithPathTranslation(JoinPath(ResourcePath::SnapshotMacroPath, path));
    std::vector<std::string> lines;
    for (std::string line; std::getline(*stream, line);) {
        // std::getline cuts at the line feed only, so Windows line ends would leave a carriage
        // return.
        if (line.ends_with('\r')) line.pop_back();
        lines.push_back(std::move(line));
    }
    return lines;
}

std::string VideoPathTranslator::GetVideoUrl(std::string_view filename) const {
    return _pathTranslator.TranslateRelPath(filename).string() + ".mp4";
}

}
