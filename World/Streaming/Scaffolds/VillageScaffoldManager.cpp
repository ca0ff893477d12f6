/*
 * Ties the decorations of villages to the life of their cells. When a cell is filled with another
 * player's village, it borrows a world scaffold and a pin scaffold; showing and hiding the cell
 * decorates and undecorates them, and destroying it gives them back. The player's own village has
 * no entry here and uses two decorator collections instead. Leaving roaming and Dispose clear
 * everything.
 */
#include "World/Streaming/Scaffolds/VillageScaffoldManager.h"

#include "Base/Scenes/EngineApp.h"
#include "Base/Types/KeySets.h"
#include "Data/Structures/VillageFiles.h"
#include "Model/Events/GameEventBus.h"
#include "Network/World/IIslandAddressProvider.h"
#include "World/Streaming/Scaffolds/MyVillageDecoratorCollection.h"

namespace Nimb::Game {

VillageScaffoldManager::VillageScaffoldManager(
    Container& container, const VillageRecord& ownVillage, Named<OwnDecorators, "MyVillage"> ownDecorators,
    Named<OwnDecorators, "MyVillagePin"> ownPinDecorators,
    Named<VillageScaffoldFactory, "SomeoneVillageWorldScaffoldFactory"> worldFactory,
    Named<VillageScaffoldFactory, "SomeoneVillagePinScaffoldFactory"> pinFactory,
    Named<VillageScaffoldFactory, "CityRatingVillagePinScaffoldFactory"> cityRatingPinFactory,
    VillageLayoutRepo& layouts, const ICoordTranslator& coords, GameEventBus& events,
    Optional<ICurrentGameMode> gameMode, const IIslandAddressProvider& island)
    : _container(container),
      _ownVillage(ownVillage),
      _ownDecorators(*ownDecorators),
      _ownPinDecorators(*ownPinDecorators),
      _worldFactory(*worldFactory),
      _pinFactory(*pinFactory),
      _cityRatingPinFactory(*cityRatingPinFactory),
      _layouts(layouts),
      _coords(coords),
      _gameMode(gameMode.target),
      _island(island) {
    _subscriptions += events.AfterOwnedVillageCreated.Subscribe(
        [this](const FCell2& cell, const auto& village) { HandleAfterFill(cell, village); });
    _subscriptions += events.AfterCellShow.Subscribe([this](const FCell2& cell) { HandleAfterShow(cell); });
    _subscriptions += events.BeforeCellHide.Subscribe([this](const FCell2& cell) { HandleBeforeHide(cell); });
    _subscriptions += events.BeforeCellDestroy.Subscribe([this](const FCell2& cell) { HandleBeforeDestroy(cell); });
    _subscriptions += events.BeforeExitRoaming.Subscribe([this] { HandleBeforeExitRoaming(); });
}

bool VillageScaffoldManager::IsMyVillage(const GCell2& cell) const {
    // The island is part of the comparison, so the same cell on another island is not the player's
    // own.
    return _ownVillage.CellAddress() == CellAddress(_island.Address(), cell);
}

bool VillageScaffoldManager::IsRatingCities() const {
    // Without a game mode the answer is no, and the ordinary pins are used.
    return _gameMode && _gameMode->CurrentGameModeKey() == GameModeKeys::CityRating;
}

void VillageScaffoldManager::HandleAfterFill(const FCell2& cell, const std::shared_ptr<VillageRecord>& village) {
    if (village->Guid() == _ownVillage.Guid()) return;
    const GCell2 coord = _coords.ToGeo(cell);
    // The cell was filled anew.
    if (const Scaffold* old = _scaffolds.Find(coord)) Destroy(*old);
    // The mode is read when the cell is filled. If it changes later, this pin keeps its kind until
    // the cell is filled again.
    VillageScaffoldFactory& pinFactory = IsRatingCities() ? _cityRatingPinFactory : _pinFactory;
    _scaffolds.Remove(coord);
    // The scaffolds are only placed here and stay bare until HandleAfterShow. The context shares
    // ownership of the village record but only refers to the layout and the container, which must
    // outlive the entry.
    _scaffolds.Add(coord, Scaffold{_worldFactory.Create(coord),
                                   pinFactory.Create(coord),
                                   {_container, village, _layouts[village->LayoutName()],
                                    _coords.ToFloating(village->CellCoord())}});
}

void VillageScaffoldManager::HandleAfterShow(const FCell2& cell) {
    const GCell2 coord = _coords.ToGeo(cell);
    if (IsMyVillage(coord)) return DecorateForMyVillage();
    // Cells without another player's village have no entry and are passed over.
    if (const Scaffold* scaffold = _scaffolds.Find(coord)) {
        scaffold->World->Decorate(scaffold->Context);
        scaffold->Pin->Decorate(scaffold->Context);
    }
}

void VillageScaffoldManager::HandleBeforeHide(const FCell2& cell) {
    const GCell2 coord = _coords.ToGeo(cell);
    if (IsMyVillage(coord)) return UndecorateForMyVillage();
    if (const Scaffold* scaffold = _scaffolds.Find(coord)) {
        scaffold->World->Undecorate();
        scaffold->Pin->Undecorate();
    }
}

void VillageScaffoldManager::HandleBeforeDestroy(const FCell2& cell) {
    const GCell2 coord = _coords.ToGeo(cell);
    if (const Scaffold* scaffold = _scaffolds.Find(coord)) Destroy(*scaffold);
    _scaffolds.Remove(coord);
}

void VillageScaffoldManager::HandleBeforeExitRoaming() {
    // When the application quits, the entries are left for Dispose.
    if (!ApplicationState::IsQuitting()) DestroyAll();
}

// Only the factory that has made the pin takes it back.
void VillageScaffoldManager::Destroy(const Scaffold& scaffold) {
    // The handles are tested because the scaffolds may have been destroyed before this manager.
    if (scaffold.World) _worldFactory.Destroy(*scaffold.World);
    if (!scaffold.Pin) return;
    // Both factories are asked, as the entry does not record which one made the pin. For a city
    // rating pin, _pinFactory undecorates it, finds a foreign parent and leaves it;
    // _cityRatingPinFactory then has nothing to undecorate and returns it to its pool.
    _pinFactory.Destroy(*scaffold.Pin);
    _cityRatingPinFactory.Destroy(*scaffold.Pin);
}

void VillageScaffoldManager::DestroyAll() {
    UndecorateForMyVillage();
    for (const auto& [cell, scaffold] : _scaffolds) Destroy(scaffold);
    _scaffolds.Clear();
}

void VillageScaffoldManager::DecorateForMyVillage() {
    for (const auto& decorators : {_ownDecorators, _ownPinDecorators}) {
        // The flag is tested first because Decorate logs an error when called twice. The loop runs
        // over copies of the handles, not of the collections.
        if (decorators && !decorators->IsDecorated()) decorators->Decorate();
    }
}

void VillageScaffoldManager::UndecorateForMyVillage() {
    for (const auto& decorators : {_ownDecorators, _ownPinDecorators}) {
        if (decorators && decorators->IsDecorated()) decorators->Undecorate();
    }
}

void VillageScaffoldManager::Dispose() {
    // After HandleBeforeExitRoaming there is normally nothing left to do, as the entries are gone
    // and the own village is already undecorated.
    DestroyAll();
    _subscriptions.Dispose();
}

}
