#pragma once

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Core/ResourceFiles.h"

namespace Nimb::Engine {

// Lets a test show what the program shows. The art stays known to all that run behind it.
inline void AddProgramArt() {
    [[maybe_unused]] static const bool isAdded = [] {
        AssetCatalog::BuiltIn().AddFolder(FindResource("BuiltIn"));
        AssetCatalog::Instance().AddFolder(FindResource("Art"));
        return true;
    }();
}

}
