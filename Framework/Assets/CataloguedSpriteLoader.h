#pragma once

#include <string>

#include "Engine/Rendering/Sprite.h"
#include "Framework/Assets/AsyncOperationCache.h"
#include "Framework/Assets/Fwd.h"

namespace Nimb::Framework {

// Pictures by their address. In place of one that cannot be had, which is logged once, comes the error sprite.
class CataloguedSpriteLoader : public AsyncOperationCache<std::string, Sprite*> {
public:
    // The path among what comes with the program.
    explicit CataloguedSpriteLoader(std::string errorIconPath) : _errorIconPath(std::move(errorIconPath)) {}

    Sprite* GetErrorIcon();

protected:
    Task<Sprite*> ExecuteAsync(std::string key) override;

private:
    std::string _errorIconPath;
    Handle<Sprite> _errorIcon;
};

// What stands beside the conditions of quests.
class PlayConditionIconLoader : public CataloguedSpriteLoader {
public:
    PlayConditionIconLoader() : CataloguedSpriteLoader("Internal/quest_icon_Temp") {}

    Task<Sprite*> LoadAsync(const std::string& name) { return GetAsync(name); }
};

}
