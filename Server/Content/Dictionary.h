#pragma once

#include "Base/Records/PlayMapPacked.h"
#include "Server/Content/PatchData.h"

namespace Nimb::Server {

// What neighbours and ready-made games say, in another language than English.
class Dictionary {
public:
    // The folder holds one file for each language. All stays English without one.
    Dictionary(const std::filesystem::path& folder, const std::string& language);

    std::string Translate(const std::string& english) const;
    // The names of things, which its maker sees, and what it tells players.
    void Translate(PlayMapPacked& map) const;
    // All games that players can begin their own with.
    FileTree Translate(FileTree files) const;

private:
    std::map<std::string, std::string> _texts;
};

}
