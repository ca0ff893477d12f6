#pragma once

#include <memory>
#include <string>
#include <unordered_map>

#include "Data/Files/PathTranslator.h"
#include "Data/Tables/LocalizedFilePath.h"
#include "Engine/Core/Object.h"
#include "Framework/Assets/Fwd.h"
#include "Framework/Looks/Images/ManagedTexture.h"

namespace Nimb::Framework {

// Pictures that come with the game data. All who show one share its texture, which goes with the last of them.
class LoadedFromFileTextureRepo : public Object {
public:
    explicit LoadedFromFileTextureRepo(const PathTranslator& pathTranslator) : _pathTranslator(pathTranslator) {}

    // In the current language.
    std::unique_ptr<ManagedTexture> LoadTexture(const LocalizedFilePath& filePath);
    // Without the ending, which is ".png" or else ".jpg". Throws a FileNotFoundException when there is neither, and a
    // FormatException for what is no picture.
    std::unique_ptr<ManagedTexture> LoadTexture(const std::string& filename);

private:
    std::shared_ptr<Texture2D> Read(const std::string& filename) const;

    const PathTranslator& _pathTranslator;
    std::unordered_map<std::string, std::weak_ptr<Texture2D>> _loadedTextures;
};

}
