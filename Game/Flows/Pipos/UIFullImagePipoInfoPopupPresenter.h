#pragma once

#include "Engine/Animation/Animator.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Tasks/Cancellation.h"
#include "Game/Flows/Pipos/UIFullImagePipoBasePopup.h"
#include "Model/Transactions/ItemUpdateCommitResult.h"

namespace Nimb::Model {
class PipoFirstCollectRewardRecord;
class Transactor;
}
namespace Nimb::Network {
struct IPipoApi;
}

namespace Nimb::Game {

class UIPipoChatBalloonPresenter;
class UISimplePipoStoryPresenter;

// Tells a Pipo's story as well. The first time, the player unlocks it and gets a reward. Of a Pipo that he doesn't have
// yet it says how to get it.
class UIFullImagePipoInfoPopupPresenter : public UIFullImagePipoBasePopup {
public:
    void HandleOnClickStoryUnlock() { PlayUnlockAnimationAsync(); }
    void HandleOnClickGoToGacha();
    // It says something else.
    void HandleOnClickPipo() override;
    void OnDestroy() override { _cts.CancelAndDispose(); }
    static void Describe(ComponentRecord<UIFullImagePipoInfoPopupPresenter>& record);

protected:
    void LoadContents_Internal(PipoInfo pipoInfo, PipoGainState pipoGainState) override;

private:
    // How a Pipo can be had.
    enum class Acquisition { PipoGate, Other, Event };

    void ShowOwned();
    void ShowMissing();
    Acquisition GetAcquisition() const;
    void ShowStory();
    const PerkPipoDetailInfo& Detail() const;

    Task<> PlayUnlockAnimationAsync();
    Task<ItemUpdateCommitResult> ReceiveRewardAsync();
    Task<> PlayAnimation(std::string trigger, std::string stateName, CancellationToken token);

    Handle<UISimplePipoStoryPresenter> _uiSimplePipoStoryPresenter;
    // For those that the player doesn't have.
    Handle<UISimplePipoPerkCategoryAndTalentPresenter> _uiSimpleLockedPipoInfoPresenter;
    Handle<UIPipoChatBalloonPresenter> _pipoChatBalloonPresenter;
    Handle<Animator> _unlockStoryAnimator;
    std::string _unlockStoryTrigger = "Unlock";
    std::string _unlockStoryState = "Unlock";
    std::string _openStoryTrigger = "Open";
    std::string _openStoryState = "Open";
    std::string _lockStoryIdleAnimation = "ExcitedA02";
    std::string _unlockStoryAnimation = "AirKiss01";
    std::string _afterUnlockStoryAnimation = "SayHiL01";
    // Missing, owned.
    Handle<Framework::SimpleFSMController> _unlockFSMController;
    // Story, lock.
    Handle<Framework::SimpleFSMController> _tabFSMController;
    // Unlocked, locked, on its way.
    Handle<Framework::SimpleFSMController> _storyUnlockFSMController;
    Handle<Framework::SimpleFSMController> _acquisitionFSMController;
    // Leads to where the Pipo can be had. Hidden while no way is open.
    Handle<SceneObject> _findButton;

    const PerkPipoRecordSet* _perkPipoRecordSet = nullptr;
    const PipoFirstCollectRewardRecord* _pipoFirstCollectRewardRecord = nullptr;
    const TextRepo* _textRepo = nullptr;
    Network::IPipoApi* _pipoApi = nullptr;
    Transactor* _transactor = nullptr;
    Framework::InputIgnoreFlag* _inputIgnoreFlag = nullptr;
    Framework::Alert* _alert = nullptr;
    Optional<IRewardReceiveFlow> _rewardReceiveFlow;
    Optional<IAcquisitionGuideService> _acquisitionGuideService;
    CancellationSource _cts;
};

}
