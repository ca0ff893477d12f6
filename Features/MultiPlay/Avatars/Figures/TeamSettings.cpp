/*
 * Reads the map's settings for the player's team and applies them to his buttons, interaction and
 * movement. A value that rules have overridden for this player comes before the team's. Begin
 * hooks up the events and applies everything once; after that a change of overrides or of his own
 * team applies it all again, and SetObserver repeats just the parts that depend on watching. Apart
 * from this, it makes him leave a block he interacts with once that block moves.
 */
#include "Features/MultiPlay/Avatars/Figures/TeamSettings.h"

#include "Engine/Objects/SceneObject.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayEventBus.h"
#include "Features/MultiPlay/Room/Players/MultiPlayPipoController.h"
#include "Features/PipoControl/Character/PipoCharacterController.h"
#include "Features/PipoControl/Controls/PipoControlCameraController.h"
#include "Features/PipoControl/Mode/PipoControlModeEventBus.h"
#include "Features/VillageLife/Near/VillageInteractionObjectManager.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<TeamSettings> registeredTeamSettings;

PlaySettingParsedKey KeyOf(Team team, PlayerSettingType type) {
    // Relies on SettingTarget listing the teams in the order of Team, one place later: a team of
    // value 2 becomes target 3.
    return {static_cast<SettingTarget>(static_cast<int>(team) + 1), type};
}

}

EnabledType TeamSettings::ActionToTeammate(const PlayMapSettings& settings, Team team) {
    return settings.Get<EnabledType>(KeyOf(team, PlayerSettingType::ActionToTeammate));
}

void TeamSettings::Begin() {
    auto& player = *GetComponent<MultiPlayPipoController>();
    player.OnOverrideSettingsChanged.Add(*this, &TeamSettings::ApplyTeamSettings);
    _multiPlayEventBus->OnTeamChanged.Add(*this, &TeamSettings::HandleTeamChanged);
    _pipoControlModeEventBus->OnInteractionBlockEnterEvent.Add(*this, &TeamSettings::HandleInteractionBlockEnter);
    // The camera controller is optional here, unlike the player's controller above.
    if (auto* camera = GetComponent<PipoControlCameraController>()) {
        const auto spins = _playMapSettings->Get<ActiveType>(GeneralSettingType::AutoAdjustCamera);
        camera->SetAutoSpin(spins == ActiveType::Active);
    }
    ApplyTeamSettings();
}

void TeamSettings::HandleTeamChanged(MultiPlayPipoController& player) {
    // The bus tells of all players, and only this one's team decides these settings.
    if (&player == GetComponent<MultiPlayPipoController>()) ApplyTeamSettings();
}

int TeamSettings::GetSetting(PlayerSettingType type) const {
    const auto& player = *GetComponent<MultiPlayPipoController>();
    const int* own = player.FindOverrideSetting(type);
    // The override is found by type alone, so it holds whichever team he is in. Without one, the
    // team is looked up anew at each call, which is why a team change only needs the settings
    // applied again.
    return own ? *own : _playMapSettings->GetInt(KeyOf(player.Team(), type));
}

template <class Enum>
Enum TeamSettings::GetSetting(PlayerSettingType type) const {
    const auto& player = *GetComponent<MultiPlayPipoController>();
    const int* own = player.FindOverrideSetting(type);
    return own ? static_cast<Enum>(*own) : _playMapSettings->Get<Enum>(KeyOf(player.Team(), type));
}

void TeamSettings::ApplyTeamSettings() {
    ApplyButtons();
    ApplyInteraction();
    ApplyControls();
}

void TeamSettings::ApplyButtons() const {
    using enum PlayerSettingType;
    // Watching takes away the action button only; running and the cooldown still follow the
    // settings. The cooldown is a percentage: 50 is passed on as 0.5.
    const auto action = _isObserver ? PlayerActionType::None : GetSetting<PlayerActionType>(Action);
    _pipoControlModeEventBus->OnChangeControlPanel(action, GetSetting<EnabledType>(Run), GetShare(ActionCooldown));
}

void TeamSettings::ApplyControls() const {
    using enum PlayerSettingType;
    // The multipliers are percentages, so a MoveSpeed of 150 becomes 1.5. With a JumpCount of 2 he
    // has one jump left in the air, with 1 none.
    GetComponent<PipoCharacterController>()->SetOverrideSettings(
        {.SpeedMultiplier = GetShare(MoveSpeed),
         .AccelerationMultiplier = GetShare(MoveAcceleration),
         .RotateSpeedMultiplier = GetShare(RotateSpeed),
         .JumpHeightMultiplier = GetShare(JumpHeight),
         // The first one starts on the ground.
         .MaxJumpsInAir = GetSetting(JumpCount) - 1,
         .GravityMultiplier = GetShare(Gravity),
         .MaxFallSpeedMultiplier = GetShare(FallSpeed),
         .ProjectileAimDirectionType =
             _playMapSettings->Get<ProjectileAimDirectionType>(GeneralSettingType::ProjectileAimDirection)});
}

void TeamSettings::SetObserver(bool isObserver) {
    _isObserver = isObserver;
    // The movement settings do not depend on watching, so they are left as they are.
    ApplyButtons();
    ApplyInteraction();
}

void TeamSettings::ApplyInteraction() const {
    if (!_villageInteractionObjectManager) return;
    const bool isAllowed = GetSetting<EnabledType>(PlayerSettingType::Interaction) == EnabledType::Enabled;
    // Both must agree. When he stops watching, the map's setting counts again, since it is read
    // afresh here.
    _villageInteractionObjectManager->SetAllowed(isAllowed && !_isObserver);
}

void TeamSettings::HandleInteractionBlockEnter(SceneObject& block) {
    _interactedBlock = block.GetTransform();
    // The version stands for the block's place at entry; OnLateUpdate takes a different one as a
    // sign that it was moved.
    _blockVersion = _interactedBlock->Version();
}

// Rules may move what he sits on.
void TeamSettings::OnLateUpdate() {
    if (!_interactedBlock || _interactedBlock->Version() == _blockVersion) return;
    // Forgotten before he is made to leave, so one move throws him out once and not again on each
    // later frame.
    _interactedBlock = nullptr;
    GetComponent<PipoCharacterController>()->BlockForceExit();
}

void TeamSettings::Describe(ComponentRecord<TeamSettings>& record) {
    using Self = TeamSettings;
    record.Injects<&Self::_playMapSettings, &Self::_multiPlayEventBus, &Self::_pipoControlModeEventBus,
                   &Self::_villageInteractionObjectManager>();
}

}
