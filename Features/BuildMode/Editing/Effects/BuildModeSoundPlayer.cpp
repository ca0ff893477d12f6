/*
 * Turns what happens during building into one-shot sounds. The constructor ties signals from the
 * bus and events of the selection and the favorites to the Play methods, which can be called
 * directly as well. For moves and drags, the group selected at the moment the signal arrives
 * decides between the hard and the soft magnet sound. The one thing remembered between sounds is
 * the time before which further drag ticks are dropped.
 */
#include "Features/BuildMode/Editing/Effects/BuildModeSoundPlayer.h"

#include "Engine/Injection/SignalBus.h"
#include "Engine/Tasks/FrameTime.h"
#include "Features/BuildMode/Editing/Lists/BlockFavoriteService.h"
#include "Features/BuildMode/Editing/Session/BlockSelection.h"
#include "Features/BuildMode/Structures/BlockGroupSystem.h"
#include "Features/BuildMode/Structures/BuildModeFlagCollection.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Features/BuildMode/Structures/CollisionStateSystem.h"
#include "Framework/Sound/SoundEventNames.h"
#include "Framework/System/ISoundPlayer.h"

namespace Nimb::Game {

namespace SoundEventNames = Framework::SoundEventNames;

// Only the sound player is kept as a member. The handlers capture groups, collisionState and flags
// by reference, so these have to live as long as the subscriptions do.
BuildModeSoundPlayer::BuildModeSoundPlayer(Framework::ISoundPlayer& soundPlayer, const BlockGroupSystem& groups,
                                           const CollisionStateSystem& collisionState, BlockSelection& selection,
                                           BlockFavoriteService& favorites, const BuildModeFlagCollection& flags,
                                           SignalBus& signalBus)
    : _soundPlayer(soundPlayer) {
    // Without a selected group nothing tells hard from soft, so the tick is left out.
    _subscriptions += signalBus.Subscribe<AfterBlockMoveByDragSignal>([this, &groups](const auto&) {
        if (const auto& group = groups.Selected()) PlayDragMagnet(group->IsBuilding());
    });
    // Unlike the drag tick, this one also asks for a valid placement, so a block that ends up
    // where it cannot stay makes no snapping sound.
    _subscriptions += signalBus.Subscribe<AfterBlockMoveSignal>([this, &groups, &collisionState](const auto&) {
        const auto& group = groups.Selected();
        if (group && collisionState.IsPlacementValid()) PlayAssembleMagnet(group->IsBuilding());
    });
    _subscriptions +=
        signalBus.Subscribe<AutoplayBlockPlacedSignal>([this](const auto&) { PlayAutoPlayBlockPlaced(); });
    // The flag is read at each removal, not once at the start, so switching it takes effect at
    // once.
    _subscriptions += selection.OnRemoveSelectedGroup.Subscribe([this, &flags](const auto&, const auto&) {
        if (!flags.HideBlockRemoveEffect) PlayRemoveSelectedGroup();
    });
    _subscriptions += favorites.OnAdd.Subscribe([this](int, BlockKey) { PlayRegisterBlockFavorite(); });
    _subscriptions += favorites.OnRemove.Subscribe([this](int) { PlayUnRegisterBlockFavorite(); });
}

void BuildModeSoundPlayer::PlayRegisterBlockFavorite() {
    _soundPlayer.PlayOneShot(SoundEventNames::RegisterBlockFavorite);
}
void BuildModeSoundPlayer::PlayUnRegisterBlockFavorite() {
    _soundPlayer.PlayOneShot(SoundEventNames::UnRegisterBlockFavorite);
}

void BuildModeSoundPlayer::PlayAssembleMagnet(bool isBuildingPart) {
    _soundPlayer.PlayOneShot(isBuildingPart ? SoundEventNames::BlockAssembleHardMagnet
                                            : SoundEventNames::BlockAssembleSoftMagnet);
}

void BuildModeSoundPlayer::PlayDragMagnet(bool isBuildingPart) {
    constexpr double shortestPause = 1.0 / 12;
    // With a pause of 1/12 s, about 0.083, ticks at 0, 0.05 and 0.09 s sound at 0 and 0.09. The
    // dropped one returns before the limit is moved, so a fast drag still ticks regularly instead
    // of falling silent.
    if (Time::UnscaledNow() < _nextDragTime) return;
    _nextDragTime = Time::UnscaledNow() + shortestPause;
    _soundPlayer.PlayOneShot(isBuildingPart ? SoundEventNames::BlockDragHardMagnet
                                            : SoundEventNames::BlockDragSoftMagnet);
}

void BuildModeSoundPlayer::PlayAutoPlayBlockPlaced() { _soundPlayer.PlayOneShot(SoundEventNames::AutoPlayBlockPlaced); }
void BuildModeSoundPlayer::PlayRemoveSelectedGroup() {
    _soundPlayer.PlayOneShot(SoundEventNames::RemoveSelectedBlocks);
}

}
