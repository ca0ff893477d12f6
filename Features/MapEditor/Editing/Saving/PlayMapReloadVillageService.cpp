/*
 * Asks the player, saves the map with the village of today and then has the starter reload it; a
 * missing record, a no or a failed save ends the flow before the reload.
 */
#include "Features/MapEditor/Editing/Saving/PlayMapReloadVillageService.h"

#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/Keys/PlayMapTextKeys.h"
#include "Features/MapEditor/Editing/Entry/PlayMapEditorStarter.h"
#include "Features/MapEditor/Editing/Saving/PlayMapSaver.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Model/Records/PlayMaps/PlayMapInfoRecord.h"

namespace Nimb::Game {

Task<> PlayMapReloadVillageService::AskAndReloadAsync() {
    if (!_record) co_return;
    const bool isWanted = co_await _commonPopupOpener.Open(PlayMapTextKeys::ReloadVillageTitle)
                              .ShowDescription(PlayMapTextKeys::ReloadVillageDesc)
                              .ShowSubDescription(PlayMapTextKeys::ReloadVillageSubDesc)
                              .ShowActionButtonWithClose(TermTextKeys::Yes, TermTextKeys::No)
                              .WaitAsync();
    // The order matters: the save runs only after a yes, and the reload below reads the own maps
    // only after the save has succeeded.
    if (!isWanted || !co_await _saver.SaveAsync(PlayMapVillage::Today)) co_return;
    // From here on it is a matter of the scene, since the mode ends with all that is its own.
    _starter.ReloadAsync(*_ownMaps[_record->PlayMapGuid]);
}

}
