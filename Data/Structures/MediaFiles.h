#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "Data/Files/PathTranslator.h"
#include "Data/Structures/Fwd.h"

namespace Nimb::Data {

// Scripts of developers, line by line.
class MacroLoader {
public:
    explicit MacroLoader(const PathTranslator& pathTranslator) : _pathTranslator(pathTranslator) {}

    // Throws a FileNotFoundException when there is none.
    std::vector<std::string> LoadAllLines(std::string_view filePathWithoutExt) const;

private:
    const PathTranslator& _pathTranslator;
};

class VideoPathTranslator {
public:
    explicit VideoPathTranslator(const PathTranslator& pathTranslator) : _pathTranslator(pathTranslator) {}

    // Whether there is such a video or not.
    std::string GetVideoUrl(std::string_view filename) const;

private:
    const PathTranslator& _pathTranslator;
};

}
