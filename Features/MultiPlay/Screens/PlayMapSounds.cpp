/*
 * Plays the coin sound when a prop is removed from the room close to the player's own Pipo. The
 * removal event does not say who took the prop, so HandleRemoval judges by distance.
 */
#include "Features/MultiPlay/Screens/PlayMapSounds.h"

#include "Base/Types/KeySets.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayManager.h"
#include "Features/MultiPlay/Room/Players/MultiPlayPipoController.h"
#include "Features/MultiPlay/Room/Things/PlayMapStockInstanceStorage.h"
#include "Features/MultiPlay/Room/Things/StockInstance.h"
#include "Framework/System/ISoundPlayer.h"
#include "Game/Modes/ModeParts.h"

namespace Nimb::Game {

namespace {
const RegisterModePart<PlayMapSounds> registeredPlayMapSounds(GameModeKeys::MultiPlay);
}

void PlayMapSounds::OnStart() {
    _removals = _stockInstanceStorage->RemoveStockInstance.Subscribe(
        [this](StockInstance& instance) { HandleRemoval(instance); });
}

// What goes where the player stands was taken by him.
void PlayMapSounds::HandleRemoval(const StockInstance& instance) const {
    constexpr float reach = 3;
    // Null while the player has no Pipo in the room; removals are then silent.
    const auto* player = _room->FindMultiPlayPipoController(_room->OwnMid());
    if (!player || instance.PlayPropStockPacked().ObjectType != "Prop") return;
    // The limit itself is outside: a prop 2.9 away is heard, one at exactly 3 is not.
    if (Distance(player->GetTransform().Position(), instance.GetTransform().Position()) < reach) {
        _sounds->PlayOneShot("event:/se/play/coin");
    }
}

void PlayMapSounds::Describe(ComponentRecord<PlayMapSounds>& record) {
    using Self = PlayMapSounds;
    record.Injects<&Self::_room, &Self::_stockInstanceStorage, &Self::_sounds>();
}

}
