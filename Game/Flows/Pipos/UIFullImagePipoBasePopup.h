#pragma once

#include <utility>
#include <vector>

#include "Base/Types/LevelKeys.h"
#include "Base/Types/PipoKeys.h"
#include "Base/Types/PipoTypes.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Game/Flows/Fwd.h"

namespace Nimb::Game {

class UIPipoFullImageRenderPresenter;
class UISimplePipoPerkCategoryAndTalentPresenter;

// The level is zero for a Pipo that the player doesn't have.
using PipoInfo = std::pair<PerkKey, Level>;

// A Pipo from head to foot, with what it can do. The player pages through several.
class UIFullImagePipoBasePopup : public Component {
public:
    void LoadContents(PipoInfo pipoInfo, PipoGainState pipoGainState);
    void LoadContents(std::vector<PipoInfo> pipoInfos, PerkKey selectedKey);

    // Of no Pipo when it is not among those that are shown.
    PipoInfo FindInfo(PerkKey key) const;
    void HandleOnClickNextPipo() { LoadContents_Internal(GetNextInfo(), PipoGainState::None); }
    void HandleOnClickPrevPipo() { LoadContents_Internal(GetPrevInfo(), PipoGainState::None); }
    // A tap on the Pipo itself.
    virtual void HandleOnClickPipo() {}
    static void Describe(ComponentRecord<UIFullImagePipoBasePopup>& record);

protected:
    virtual void LoadContents_Internal(PipoInfo pipoInfo, PipoGainState pipoGainState);
    // Does nothing without a picture.
    void PlayPipoAnimation(const std::string& stateName) const;

    PerkKey CurrentKey;
    const PerkPipoRichTable* _perkPipoRichTable = nullptr;

private:
    PipoInfo GetNextInfo() const;
    PipoInfo GetPrevInfo() const;

    std::vector<PipoInfo> PipoInfos;
    Handle<UISimplePipoPerkCategoryAndTalentPresenter> _uiSimplePipoPerkCategoryAndTalentPresenter;
    Handle<Framework::PipelineDefGroupComponent> _pipelineDefGroupComponent;
    Handle<SceneObject> _pipoPrevNextArrowButtonRoot;
    // Optional.
    Handle<UIPipoFullImageRenderPresenter> _uiPipoFullImageRenderPresenter;
    Framework::IPipelineSystemFactory* _pipelineSystemFactory = nullptr;
};

// Shows no more than that.
class UIFullImagePipoTalentInfoPopupPresent : public UIFullImagePipoBasePopup {
public:
    static void Describe(ComponentRecord<UIFullImagePipoTalentInfoPopupPresent>& record);

protected:
    void LoadContents_Internal(PipoInfo pipoInfo, PipoGainState pipoGainState) override;
};

// A Pipo that the player has just got, or that has reached a new level.
class UIFullImagePipoGainPopupPresenter : public UIFullImagePipoBasePopup {
public:
    // Each ends with its timeline.
    Task<> PlayCompleteTimelineAsync();
    Task<> PlayLevelUpTimelineAsync();
    // The timeline calls it when the new level is to be seen.
    void OnAfterLevelUpEvent();
    static void Describe(ComponentRecord<UIFullImagePipoGainPopupPresenter>& record);

private:
    Handle<Director> _completeTimeline;
    Handle<Director> _levelUpTimeline;
};

}
