#pragma once

#include <functional>
#include <string>

#include "Engine/Core/Color.h"
#include "Engine/Objects/EngineObject.h"
#include "Engine/Rendering/Sprite.h"
#include "Engine/Tasks/Task.h"
#include "Features/LiveOps/Achievements/Fwd.h"

// What the board looks like in a season.
namespace Nimb::Game {

class AchievementBoardPopupColorCatalog : public Asset {
public:
    // Of the chosen tab, from side to side.
    Color TabColorLeft, TabColorRight;
    Color TabContentsBackground;
    static void Describe(Record<AchievementBoardPopupColorCatalog>& record);
};

// Loaded anew each time that the board opens. What cannot be loaded stays empty.
class AchievementBoardDesignSettings : public Object {
public:
    explicit AchievementBoardDesignSettings(const AchievementDataInfo& info) : _info(info) {}

    Task<> PreloadAllAsync();

    Handle<Sprite> AchievementPointIcon, BackgroundImage;
    Handle<AchievementBoardPopupColorCatalog> ColorCatalog;

private:
    template <class T>
    Task<> LoadAsync(std::string address, Handle<T> AchievementBoardDesignSettings::* place);

    const AchievementDataInfo& _info;
};

}
