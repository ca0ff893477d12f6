/*
 * Carries out the rule actions that lock, dress, move and inform players, and those that change
 * the scene or invoke an event. Changes take two routes: run.Send addresses a message to the
 * target players, and ForEach changes the room's own controller of each target still present.
 * Locking, retiring and changing team use both, message first, and list the targets only once, so
 * that device and room agree on who is meant even if the token draws players at random. Actions
 * that need an area or a thing do nothing when it cannot be found.
 */
#include "Data/Texts/Keys/PlayMapTextKeys.h"
#include "Engine/Objects/Transform.h"
#include "Features/MultiPlay/Model/Rules/ExecutorErrorMessageException.h"
#include "Features/MultiPlay/Model/Tokens/ChoiceTokens.h"
#include "Features/MultiPlay/Room/Messages/CommunicationMessage.h"
#include "Features/MultiPlay/Room/Messages/Mentions.h"
#include "Features/MultiPlay/Room/Messages/RuleMessages.h"
#include "Features/MultiPlay/Room/Players/MultiPlayMypoSyncBehaviour.h"
#include "Features/MultiPlay/Room/Players/MultiPlayPipoController.h"
#include "Features/MultiPlay/Room/Things/PlayMapCreatorService.h"
#include "Features/MultiPlay/Room/Things/StockInstance.h"
#include "Features/MultiPlay/Room/Variables/PlayMapGlobalVariableStorage.h"
#include "Features/MultiPlay/Rules/Engine/RegisterRuleParts.h"

// What happens to players, and what they see. Each player's own device does it, and tells the others.
namespace Nimb::Game::PlayerActions {

namespace {

// Passes over those who have left. The others' devices hear of it.
void ForEach(const PlayRuleRun& run, const std::vector<Mid>& players,
             FunctionRef<void(MultiPlayPipoController&)> change) {
    // Counted once per call, however many players follow, and also when the list is empty.
    run.Scope().Services.CountTelling();
    for (const Mid& mid : players) {
        if (MultiPlayPipoController* player = run.Room().FindMultiPlayPipoController(mid)) change(*player);
    }
}

void SetLock(const PlayRuleRun& run, const IPlayerTypeToken& players, bool isLocked) {
    // Stopping and resuming share this path and differ only in the flag. Listing the targets a
    // second time could lock one player's device and another player's controller.
    const std::vector<Mid> targets = run.IterateTargetMid(players);
    run.Send<SetLockControlMessage>(targets, [&](SetLockControlMessage& message) { message.Value = isLocked; });
    ForEach(run, targets, [&](MultiPlayPipoController& player) { player.SetLockControl(isLocked); });
}

// The key is a plain int, because the special values Observer and OwnPipo travel the same way as
// the key of a prop's looks. Only the message goes out; a caller that needs the room to know at
// once must write it there too, as RetirePlayerExecutor does.
void SetSkin(const PlayRuleRun& run, const std::vector<Mid>& targets, int key) {
    run.Send<MypoUpdatePropSkinMessage>(targets,
                                        [&](MypoUpdatePropSkinMessage& message) { message.PropAppearanceKey = key; });
}

// Sends no message of its own to the targets: the change goes through the sync behaviour of each
// player's controller. That component must be present, since its pointer is dereferenced.
void SetCostume(const PlayRuleRun& run, const IPlayerTypeToken& players, bool isWorn) {
    ForEach(run, run.IterateTargetMid(players), [&](const MultiPlayPipoController& player) {
        MultiPlayMypoSyncBehaviour::SetTeamCostumeOnClient(*player.GetComponent<MultiPlayMypoSyncBehaviour>(), isWorn);
    });
}

// The looks stand in the token itself or in a constant of the rule that the token points to. An
// empty result means that none are chosen, and the caller then does nothing.
std::optional<PlayPropAppearanceKey> FindLooks(const PlayRuleRun& run, const IPropAppearanceTypeToken& token) {
    if (const auto* looks = dynamic_cast<const PropAppearanceToken*>(&token)) return looks->AppearanceKey;
    if (const auto* constant = dynamic_cast<const ConstPropAppearanceToken*>(&token)) {
        return run.GetConstant<PlayConstantPropAppearance>(*constant).Key;
    }
    // A token of a third kind is an error, and must not pass for looks that are merely not chosen
    // yet.
    throw ArgumentOutOfRangeException("_propAppearanceToken");
}

// Upright, whichever way the area leans.
MemoryTransform ArrivalIn(const StockInstance& area) {
    // The projection drops the vertical part of the area's forward direction. An area tilted down
    // by 30 degrees, with forward (0, -0.5, 0.87), leaves (0, 0, 0.87), which is normalized to (0,
    // 0, 1), so the player faces the same way but stands straight. An area that faces straight up
    // or down leaves no direction to look in, and the player gets the identity rotation.
    const Transform& place = area.GetTransform();
    const Vector3 facing = ProjectOnPlane(place.Forward(), Vector3::Up).Normalized();
    return {place.Position(), facing == Vector3::Zero ? Quaternion::Identity : Quaternion::LookRotation(facing)};
}

void StopPlayerMoveExecutor(const PlayRuleRun& run, const IPlayerTypeToken& players) { SetLock(run, players, true); }

void ResumePlayerMoveExecutor(const PlayRuleRun& run, const IPlayerTypeToken& players) { SetLock(run, players, false); }

// The room knows it at once, since the rule may ask.
void RetirePlayerExecutor(const PlayRuleRun& run, const IPlayerTypeToken& players) {
    // One list for both steps, so that those who are told to retire are those whom the room marks
    // as observers.
    const std::vector<Mid> targets = run.IterateTargetMid(players);
    SetSkin(run, targets, MultiPlayMypoSyncBehaviour::Observer);
    ForEach(run, targets, [](const MultiPlayPipoController& player) {
        player.GetComponent<MultiPlayMypoSyncBehaviour>()->SetPropAppearanceKey(MultiPlayMypoSyncBehaviour::Observer);
    });
}

void UpdateMypoSkinExecutor(const PlayRuleRun& run, const IPlayerTypeToken& players) {
    // OwnPipo takes the place of a prop's key. Unlike retiring, this does not write the room's
    // copy here.
    SetSkin(run, run.IterateTargetMid(players), MultiPlayMypoSyncBehaviour::OwnPipo);
}

void UpdatePropSkinExecutor(const PlayRuleRun& run, const IPlayerTypeToken& players,
                            const IPropAppearanceTypeToken& looks) {
    // Without chosen looks the players are not even listed, and nothing is sent.
    if (const auto key = FindLooks(run, looks)) SetSkin(run, run.IterateTargetMid(players), key->GetValue());
}

void UpdateTeamExecutor(const PlayRuleRun& run, const IPlayerTypeToken& players, const TeamToken& team) {
    const std::vector<Mid> targets = run.IterateTargetMid(players);
    run.Send<MypoUpdateTeamInfoMessage>(targets,
                                        [&](MypoUpdateTeamInfoMessage& message) { message.TeamInfo = team.Team; });
    // The room's controllers change team here as well, without waiting for the devices to answer.
    ForEach(run, targets, [&](MultiPlayPipoController& player) { player.ChangeTeamType(team.Team); });
}

void SetTeamCostumeExecutor(const PlayRuleRun& run, const IPlayerTypeToken& players) { SetCostume(run, players, true); }

void UnsetTeamCostumeExecutor(const PlayRuleRun& run, const IPlayerTypeToken& players) {
    SetCostume(run, players, false);
}

void UpdateMypoScaleExecutor(const PlayRuleRun& run, const IPlayerTypeToken& players, const RawNumberToken& percent) {
    // The percentage is sent as the whole number it is: 150 goes out as 150, not as 1.5.
    run.Send<UpdateMypoScaleMessage>(run.IterateTargetMid(players),
                                     [&](UpdateMypoScaleMessage& message) { message.ScalePercent = percent.Value; });
}

void OverridePlayerSettingExecutor(const PlayRuleRun& run, const IPlayerTypeToken& players,
                                   const PlayerSettingToken& token) {
    // Read before any player is touched, so that all targets get the same value.
    const int value = Need(token.Value).Value;
    ForEach(run, run.IterateTargetMid(players), [&](MultiPlayPipoController& player) {
        MultiPlayPipoController::OverrideSetting(player, token.Type, value);
    });
}

void UnsetOverridePlayerSettingExecutor(const PlayRuleRun& run, const IPlayerTypeToken& players) {
    // No setting is named, so overrides cannot be taken back one by one through this action.
    ForEach(run, run.IterateTargetMid(players),
            [](MultiPlayPipoController& player) { MultiPlayPipoController::ClearOverrideSettings(player); });
}

void UpdateTransformExecutor(const PlayRuleRun& run, const IPlayerTypeToken& players,
                             const IAreaInstanceTypeToken& token) {
    const StockInstance* area = run.TryEvaluate(token);
    if (!area) return;
    run.Send<MypoUpdateTransformMessage>(run.IterateTargetMid(players), [&](MypoUpdateTransformMessage& message) {
        // All targets are sent to the same place, the area's own position, and not to points
        // spread over it as with created props.
        message.Transform = ArrivalIn(*area);
    });
}

void UpdateVisibleUIExecutor(const PlayRuleRun& run, const IPlayerTypeToken& players, const BooleanToken& value) {
    run.Send<MypoUpdateVisibleUIMessage>(run.IterateTargetMid(players),
                                         [&](MypoUpdateVisibleUIMessage& message) { message.Value = value.Value; });
}

void UpdateVisibleTeamUIExecutor(const PlayRuleRun& run, const BooleanToken& value) {
    // Holds for the room as a whole, so it takes no players and is kept with the global variables.
    run.Globals().SetVisibleTeamUI(value.Value);
}

// Its author may have left the words for later.
void SendMessageExecutor(const PlayRuleRun& run, const ConstTextToken& text) {
    const std::string& line = run.GetConstant<PlayConstantText>(text).Text;
    if (!line.empty()) run.Say(CommunicationType::PublicMessage, line);
}

void SendMessageToPlayerExecutor(const PlayRuleRun& run, const IPlayerTypeToken& players, const ConstTextToken& text) {
    Mentions line;
    for (const Mid& mid : run.IterateTargetMid(players)) line.Players.push_back(mid.Text());
    // A private message is addressed by the names it mentions. With nobody to mention, nothing is
    // said and the text is not looked up.
    if (line.Players.empty()) return;
    line.Rest = run.GetConstant<PlayConstantText>(text).Text;
    if (!line.Rest.empty()) run.Say(CommunicationType::PrivateMessage, line.Write());
}

void FlashDisplayExecutor(const PlayRuleRun& run, const IPlayerTypeToken& players, const FlashDisplayTypeToken& type) {
    run.Send<FlashDisplayMessage>(run.IterateTargetMid(players),
                                  [&](FlashDisplayMessage& message) { message.Type = type.Type; });
}

void SpawnPipoVfxExecutor(const PlayRuleRun& run, const IPlayerTypeToken& players, const PipoVfxTypeToken& type) {
    run.Send<SpawnPipoVfxMessage>(run.IterateTargetMid(players),
                                  [&](SpawnPipoVfxMessage& message) { message.Type = type.Type; });
}

void SetTrackingGuideExecutor(const PlayRuleRun& run, const IPlayerTypeToken& players,
                              const IStockInstanceTypeToken& token) {
    // The thing may be gone by now; the players then keep whatever guide they have.
    const StockInstance* instance = run.TryEvaluate(token);
    if (!instance) return;
    run.Send<SetTrackingGuideMessage>(run.IterateTargetMid(players), [&](SetTrackingGuideMessage& message) {
        // The scene index and the instance key are sent together, the same pair by which
        // DeleteInstanceExecutor finds a thing.
        message.SceneIndex = instance->SceneIndex();
        message.InstanceId = instance->PlayInstanceKey().GetValue();
    });
}

void DismissTrackingGuideExecutor(const PlayRuleRun& run, const IPlayerTypeToken& players) {
    run.Send<SetTrackingGuideMessage>(run.IterateTargetMid(players), [](SetTrackingGuideMessage& message) {
        // Both halves of the pair become -1, which takes the guide away through the same message
        // that sets it.
        message.SceneIndex = message.InstanceId = -1;
    });
}

// The rule ends with its scene.
Task<> ChangeSceneExecutor(PlayRuleRun run, const SceneIndexToken& scene) {
    const bool isChanged = co_await run.Scope().Services.Creator->SetPlayRuleAsync(scene.Value);
    // A refused change is reported to the user as an error, where a successful one needs nothing
    // more from this rule.
    if (!isChanged) throw ExecutorErrorMessageException(PlayMapTextKeys::AlertErrorReloadScene);
}

void InvokeEventExecutor(const PlayRuleRun& run, const EventToken& event) {
    // When the storage refuses the event, the rule stops with the same text that
    // InteractPropExecutor uses for too long a chain.
    if (run.Globals().SetInvokeEvent(event.EventKey)) return;
    throw ExecutorErrorMessageException(PlayMapTextKeys::AlertErrorInteractSelf);
}

// The engine gets these executors through this list alone, as the anonymous namespace hides their
// names. A new one has to be added here to be usable in a rule.
const RegisterActions<&StopPlayerMoveExecutor, &ResumePlayerMoveExecutor, &RetirePlayerExecutor,
                      &UpdateMypoSkinExecutor, &UpdatePropSkinExecutor, &UpdateTeamExecutor, &SetTeamCostumeExecutor,
                      &UnsetTeamCostumeExecutor, &UpdateMypoScaleExecutor, &OverridePlayerSettingExecutor,
                      &UnsetOverridePlayerSettingExecutor, &UpdateTransformExecutor, &UpdateVisibleUIExecutor,
                      &UpdateVisibleTeamUIExecutor, &SendMessageExecutor, &SendMessageToPlayerExecutor,
                      &FlashDisplayExecutor, &SpawnPipoVfxExecutor, &SetTrackingGuideExecutor,
                      &DismissTrackingGuideExecutor, &ChangeSceneExecutor, &InvokeEventExecutor>
    registered;

}

}
