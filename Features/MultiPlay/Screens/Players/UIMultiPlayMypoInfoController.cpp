/*
 * Keeps one tag for each player in the room and places it over him on the canvas. OnStart makes
 * tags for those already present, then subscribes to spawns, teams, scores, chat and visibility.
 * Events change what a tag says, and OnLateUpdate changes where it lies, how large it is and which
 * tag covers which. All of this works on the list _tags, whose order changes with the distances.
 */
#include "Features/MultiPlay/Screens/Players/UIMultiPlayMypoInfoController.h"

#include <algorithm>

#include "Engine/Objects/Templates.h"
#include "Engine/Records/ValueForms.h"
#include "Features/MultiPlay/Room/Display/MultiPlayUIState.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayEventBus.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayManager.h"
#include "Features/MultiPlay/Room/Players/MultiPlayMypoSyncBehaviour.h"
#include "Features/MultiPlay/Room/Players/MultiPlayPipoController.h"
#include "Features/MultiPlay/Room/Variables/PlayMapGlobalVariableStorage.h"
#include "Features/MultiPlay/Room/Variables/PlayMapPlayerVariableStorage.h"
#include "Features/MultiPlay/Screens/Players/UIMultiPlayMypoInfo.h"
#include "Features/MultiPlay/Screens/Talk/MultiPlayChatLog.h"
#include "Framework/Widgets/WorldAnchored/PlaceOnCanvas.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIMultiPlayMypoInfoController> registeredUIMultiPlayMypoInfoController;
}

void UIMultiPlayMypoInfoController::OnStart() {
    // Players who spawned before this component started send no further spawn event, so they are
    // taken from the room.
    for (const auto& player : _room->PlayerPipos()) OnSpawnedPlayer(*player);
    FollowPlayers();
    FollowScores();
    _news += _communicationBehaviour->OnHandleReceiveChatMessage.Subscribe([this](const MultiPlayChatLog& line) {
        // A line from somebody without a tag shows no bubble.
        if (const auto* tag = FindMypoInfo(line.Mid)) tag->SetChatBubble(line.Message);
    });
    _news += _multiPlayUIState->Subscribe([this](bool isVisible) { SetVisible(isVisible); });
}

void UIMultiPlayMypoInfoController::FollowPlayers() {
    _news += _multiPlayEventBus->OnSpawnedPlayer.Subscribe([this](auto& player) { OnSpawnedPlayer(player); });
    _news += _multiPlayEventBus->OnUnSpawnedPlayer.Subscribe([this](auto& player) { OnUnSpawnedPlayer(player); });
    _news += _multiPlayEventBus->OnTeamChanged.Subscribe([this](auto& player) {
        // Compares the players themselves, not their Mid, as the event hands over the object.
        const auto tag = std::ranges::find(_tags, &player, [](const Tag& each) { return each.Player.Get(); });
        if (tag != _tags.end()) OnTeamChanged(*tag);
    });
    _news += _playMapGlobalVariableStorage->OnGlobalSwitchUpdate.Subscribe([this](GlobalVariableKey key, bool) {
        // Other switches have no effect on tags. This one can show or hide the colours of every
        // team, so all tags are done again.
        if (key != PlayMapGlobalVariableStorage::VisibleTeamUIKey) return;
        for (const Tag& tag : _tags) OnTeamChanged(tag);
    });
}

void UIMultiPlayMypoInfoController::FollowScores() {
    _news += _playMapPlayerVariableStorage->OnPlayerScoreUIChange.Subscribe(
        [this](const Mid& mid, const PlayerScoreUIInfo& info) {
            // The message carries only the settings of the gauge. The current score is fetched
            // with it, so that the gauge is right before the score next changes.
            const int score = _playMapPlayerVariableStorage->GetPlayerScore(mid, PlayerScoreKey(info.ScoreKey));
            if (auto* tag = FindMypoInfo(mid)) tag->SetScoreUI(info, score);
        });
    _news += _playMapPlayerVariableStorage->OnPlayerScoreChange.Subscribe(
        [this](const Mid& mid, PlayerScoreKey key, int value) {
            if (const auto* tag = FindMypoInfo(mid)) tag->SetScoreGauge(key, value);
        });
}

UIMultiPlayMypoInfo* UIMultiPlayMypoInfoController::FindMypoInfo(const Mid& mid) const {
    // The handles are tested before use, since a tag can stay in the list until the next clean-up
    // after its player or its info has gone.
    const auto tag = std::ranges::find_if(
        _tags, [&](const Tag& each) { return each.Player && each.Player->GetMid() == mid && each.Info; });
    return tag == _tags.end() ? nullptr : tag->Info.Get();
}

void UIMultiPlayMypoInfoController::OnSpawnedPlayer(MultiPlayPipoController& player) {
    auto& info = *Templates::Instantiate(_origin->Owner(), &_root->GetTransform(), *_diContainer)
                      .GetComponent<UIMultiPlayMypoInfo>();
    // Switched on here, so the template itself may stay inactive.
    info.Owner().SetActive(true);
    info.SetName(player.Name());
    info.SetRunningGauge(player.GetMid() == _room->OwnMid());
    // The score shown may have been chosen before this player spawned, so it is read from the
    // storage and not awaited as an event.
    const PlayerScoreUIInfo score = _playMapPlayerVariableStorage->GetPlayerScoreUI(player.GetMid());
    info.SetScoreUI(score,
                    _playMapPlayerVariableStorage->GetPlayerScore(player.GetMid(), PlayerScoreKey(score.ScoreKey)));
    // The tag joins the list before its colour is set, because OnTeamChanged takes a Tag. Its
    // distance stays 0 until Place runs.
    _tags.push_back({player, info});
    OnTeamChanged(_tags.back());
}

void UIMultiPlayMypoInfoController::OnUnSpawnedPlayer(const MultiPlayPipoController& player) {
    // Also drops tags whose player is already gone. The predicate destroys the tag's object as it
    // goes, which is why it checks Info first.
    std::erase_if(_tags, [&](const Tag& tag) {
        const bool isGone = !tag.Player || tag.Player == &player;
        if (isGone && tag.Info) Destroy(&tag.Info->Owner());
        return isGone;
    });
}

// A colour needs three things: the switch for team colours, the settings, and an entry for the
// player's team. If one is missing the tag gets its own colour back.
void UIMultiPlayMypoInfoController::OnTeamChanged(const Tag& tag) const {
    const Color* color = _playMapGlobalVariableStorage->IsVisibleTeamUI() && _multiPlayConstSettings
                             ? _multiPlayConstSettings->TeamColors.Find(tag.Player->Team())
                             : nullptr;
    tag.Info->SetTeamColor(color ? std::optional(*color) : std::nullopt);
}

void UIMultiPlayMypoInfoController::OnLateUpdate() {
    if (!IsVisible) return;
    // Place and the loop below use both handles unchecked, so incomplete tags have to leave first.
    std::erase_if(_tags, [](const Tag& tag) { return !tag.Player || !tag.Info; });
    for (Tag& tag : _tags) Place(tag);
    // Distances of 4, 12 and 7 become 12, 7, 4 and get the sibling indices 0, 1, 2, so the nearest
    // comes last and lies on top. The sort is stable, so tags at equal distances do not swap
    // places from frame to frame.
    std::ranges::stable_sort(_tags, std::ranges::greater(), &Tag::Distance);
    for (int i = 0; i < std::ssize(_tags); ++i) {
        _tags[static_cast<std::size_t>(i)].Info->GetTransform().SetSiblingIndex(i);
    }
}

void UIMultiPlayMypoInfoController::Place(Tag& tag) const {
    // The offset is in the player's own space, so it turns and scales with him.
    const Vector3 place = tag.Player->GetTransform().TransformPoint(_uiOffset);
    tag.Distance = Distance(_worldCamera->GetTransform().Position(), place);
    const auto* look = tag.Player->GetComponent<MultiPlayMypoSyncBehaviour>();
    const bool isObserver = look && look->PropAppearanceKey() == MultiPlayMypoSyncBehaviour::Observer;
    // A depth of 0 or less is not in front of the camera, yet it could still give a place on the
    // canvas.
    const bool isBehind = _worldCamera->WorldToViewportPoint(place).z <= 0;
    tag.Info->Owner().SetActive(!isObserver && !isBehind);
    Framework::PlaceOnCanvas(tag.Info->GetTransform(), *_cameras, place);
    tag.Info->GetTransform().SetLocalScale(Vector3::One * ScaleAt(tag.Distance));
}

float UIMultiPlayMypoInfoController::ScaleAt(float distance) const {
    const auto [near, far] = _distanceRange;
    // With a range of 5 to 25, a distance of 10 gives (10 - 5) / 20 = 0.25; 3 gives 0 and 40 gives
    // 1. Equal ends would divide by zero, so they count as 0.
    const float share = near == far ? 0 : std::clamp((distance - near) / (far - near), 0.0f, 1.0f);
    return _scaleCurve.Evaluate(share);
}

void UIMultiPlayMypoInfoController::Describe(ComponentRecord<UIMultiPlayMypoInfoController>& record) {
    using Self = UIMultiPlayMypoInfoController;
    record.Fields<&Self::_root, &Self::_origin, &Self::_uiOffset, &Self::_distanceRange, &Self::_scaleCurve>();
    record.Injects<&Self::_multiPlayEventBus, &Self::_multiPlayUIState, &Self::_communicationBehaviour,
                   &Self::_playMapPlayerVariableStorage, &Self::_playMapGlobalVariableStorage,
                   &Self::_multiPlayConstSettings, &Self::_room, &Self::_cameras, &Self::_worldCamera,
                   &Self::_diContainer>();
}

}
