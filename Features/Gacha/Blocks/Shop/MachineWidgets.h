#pragma once

#include "Engine/Objects/SceneObject.h"
#include "Features/Gacha/Fwd.h"
#include "Framework/Widgets/Timers/ScheduledCall.h"

// What the cell of a machine and its popup have in common.
namespace Nimb::Framework {
class UIElementImageAsync;
class UIElementTimer;
class UIElementToggleGroupActive;
}

namespace Nimb::Game {

// Says of which season a machine is, for as long as that lasts.
class UISpecialBlockGachaMachineSeasonPresenter : public Component {
public:
    void LoadContents(const SpecialBlockGachaMachineInfo& machine);
    bool IsSeasonActivated() const;
    static void Describe(ComponentRecord<UISpecialBlockGachaMachineSeasonPresenter>& record);

private:
    const SeasonInfo* FindSeason(const SpecialBlockGachaMachineInfo& machine) const;

    Handle<Framework::UIElementToggleGroupActive> _toggle;
    Handle<Framework::UIElementImageAsync> _titleImage, _badgeImage;
    const SeasonTable* _seasons = nullptr;
    const IClock* _clock = nullptr;
    Scheduler* _scheduler = nullptr;
    Framework::ScheduledCall _end;
};

// Counts down to the end of a discount, or else of the season.
class UISpecialBlockGachaMachineTimeLimit : public Component {
public:
    void LoadContents(const SpecialBlockGachaMachineInfo& machine);
    static void Describe(ComponentRecord<UISpecialBlockGachaMachineTimeLimit>& record);

private:
    Handle<Framework::UIElementTimer> _timer;
    const TextRepo* _textRepo = nullptr;
    const IClock* _clock = nullptr;
};

}
