#pragma once

#include "Base/Types/TimeValues.h"
#include "Engine/Tweens/Tween.h"
#include "Features/LiveOps/Events/Steps/EventStepPage.h"
#include "Features/LiveOps/Events/Steps/UIEventBubbleProgressCellPresenter.h"

namespace Nimb::Game {

class InvitationCodePrompt;

// Pays for new players whom this one has invited. A new player can enter the code of whoever invited him.
class UIEventFriendInvitationPagePresenter : public EventStepPage<UIEventBubbleProgressCellPresenter> {
public:
    void LoadContents(const EventKey& eventKey) override;
    void Purge() override;
    void HandleOnClickCodeInput();
    void HandleOnClickShareInvitationCode();
    static void Describe(ComponentRecord<UIEventFriendInvitationPagePresenter>& record);

private:
    void Subscribe();
    void ShowCodeInput() const;
    bool IsCodeInputLocked() const;
    void AlertLevelForCodeInput() const;
    Task<> RefreshFromServerAsync();

    // After each change of the invitations.
    void RefreshProgress();
    void SetProgressBars(float amount) const;
    // The bars fill before the player goes on.
    Task<> FillBarsAsync(int from, int to);

    Handle<SceneObject> _invitationCodeButton;
    // Its second state is for a button that is locked.
    Handle<Framework::SimpleFSMController> _codeInputButtonFSMController;
    Handle<UIText> _midText;
    float _tweenDuration = 1;
    Ease _tweenCurve = Ease::InQuad;
    const UserRecord* _userRecord = nullptr;
    const FriendInvitationRecord* _friendInvitationRecord = nullptr;
    const IAccountConditionChecker* _accountConditionChecker = nullptr;
    const Framework::IFeatureLock* _featureLock = nullptr;
    const ManagedFeatureTable* _managedFeatureTable = nullptr;
    const ContentsUnlockFlagTable* _contentsUnlockFlagTable = nullptr;
    const GeneralSettings* _generalSettings = nullptr;
    const TextRepo* _textRepo = nullptr;
    const IClock* _clock = nullptr;
    Network::ISocialApi* _socialApi = nullptr;
    Model::Transactor* _transactor = nullptr;
    Framework::Alert* _alert = nullptr;
    Framework::InputIgnoreFlag* _inputIgnoreFlag = nullptr;
    InvitationCodePrompt* _codePrompt = nullptr;

    EventStepScale _scale;
    int _userAmount = 0;
    UtcTime _lastRefreshedTimestamp;
    Tween _filling;
    OneFlow _codeInput;
    Subscriptions _subscriptions;
};

}
