/*
 * Shows a single arrival through a timeline that calls back into the component. The arrival and
 * the chosen director are set by PlayAsync and then read by the handlers, so these two fields tie
 * the calls together. Disabling the component lets go of the music that a new Master may have
 * started.
 */
#pragma once

#include <optional>

#include "Base/Records/RewardPair.h"
#include "Base/Types/LevelKeys.h"
#include "Base/Types/PipoTypes.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/Task.h"
#include "Engine/Timelines/Director.h"
#include "Features/Gacha/Fwd.h"
#include "Framework/Sound/EventReference.h"

namespace Nimb::Data {
struct PerkPipoRichInfo;
}
namespace Nimb::Framework {
class GameBgmPlayer;
class UIContentsLoaderItemInfo;
class UIPipoLevelIconListPresenter;
}

namespace Nimb::Game {

class UIFullImagePipoGainPopupPresenter;
class UnlockSpecialBuildingOrBuffNotiPlayer;

// Who has come through the gate. A tap of the player deactivates it.
class UIPerkPipoGachaResultLongTakeDetailPresenter : public Component {
public:
    struct Arrival {
        // A reference, not a copy: the table entry has to outlive both the Arrival and the copy
        // kept in _arrival.
        const PerkPipoRichInfo& Pipo;
        // For one that could not learn any more.
        std::optional<RewardPair> DuplicateReward;
        Level Previous, Current;
        bool UnlocksSpecialBuilding = false;

        // Judged by the level reached alone; Previous is not looked at.
        bool IsNew() const { return Current == Level(1); }
        bool WasAtHighestLevel() const;
    };

    // Until it is deactivated.
    Task<> PlayAsync(const Arrival& arrival);
    // Goes on through a whole presentation.
    const Framework::EventReference& GetFinalResultBGM() const { return PipoGachaResultBgm; }

    // The timelines call these.
    void HandleOnCheckUnlockVillageBuff();
    // Needs a director, and so a PlayAsync before it.
    void HandleOnPlayNewPipoNextStep() { _currentDirector->Resume(); }
    void HandleOnShowLevelUpInfo();
    void HandleOnShowLevelUpStarIcon();

    void OnDisable() override { _music.Dispose(); }
    static void Describe(ComponentRecord<UIPerkPipoGachaResultLongTakeDetailPresenter>& record);

private:
    Director& DirectorFor(const Arrival& arrival) const;
    // Leaves out MaxLevel, which PlayAsync works out itself and shows from the start.
    PipoGainState GainState() const { return _arrival->IsNew() ? PipoGainState::New : PipoGainState::AfterLevelUp; }

    Handle<UIFullImagePipoGainPopupPresenter> _fullImagePipoGainPopupPresenter;
    Handle<Framework::UIPipoLevelIconListPresenter> _pipoLevelIconListPresenter;
    Handle<UIText> _sayEnterText;
    Handle<Framework::UIContentsLoaderItemInfo> _duplicateRewardIcon;
    Handle<Director> _newTimeline, _newMasterTimeline, _levelUpTimeline, _maxLevelTimeline;
    Framework::EventReference PipoGachaNewMasterBgm, PipoGachaResultBgm;
    const TextRepo* _textRepo = nullptr;
    Framework::GameBgmPlayer* _gameBgmPlayer = nullptr;
    Optional<UnlockSpecialBuildingOrBuffNotiPlayer> _unlockSpecialBuildingOrBuffNotiPlayer;

    // Empty until the first PlayAsync. The reference member rules out assignment, so a new arrival
    // is put in place with emplace.
    std::optional<Arrival> _arrival;
    // One of the four timelines above, as chosen by DirectorFor.
    Handle<Director> _currentDirector;
    Subscription _music;
};

}
