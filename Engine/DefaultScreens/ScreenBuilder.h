#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "Engine/Assets/AssetKind.h"
#include "Engine/DefaultScreens/RegisterScreen.h"

namespace Nimb::Engine {

// A template that its taker destroys.
struct BuiltScreen {
    SceneObject& Root;
    // The fields that should not be empty, but are.
    std::vector<std::string> Faults;
};

// Makes a screen from what its components describe. An override file "Screens/<address>.json", in the form of
// Engine/Assets/TemplateReader.h, changes what it names.
BuiltScreen BuildScreen(const ScreenEntry& entry, const FindAsset& find);

// The same for a screen that only has a file.
bool HasScreenFile(std::string_view address);
SceneObject& ReadScreen(const std::string& address, const FindAsset& find);
// Takes the files of this folder in place of those that come with the program.
void UseScreenFiles(const std::filesystem::path& folder);

}
