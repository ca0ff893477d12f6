/*
 * Declares the manager that holds a pair of scaffolds and their context for cells with another
 * player's village. Private handlers, subscribed in the constructor, keep the dictionary in step
 * with the cells. The methods for the own village can also be called from outside.
 */
#pragma once

#include "Engine/Core/Dictionary.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/Hooks.h"
#include "World/Streaming/Scaffolds/VillageScaffold.h"

namespace Nimb::Game {

// Lets the decorations of villages come and go with their cells.
class VillageScaffoldManager : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;
    using OwnDecorators = MyVillageDecoratorCollection;

    // Collections and factories share their types, so the container tells them apart by these ids.
    // They must match the ones that StreamingInstaller binds.
    VillageScaffoldManager(Container& container, const VillageRecord& ownVillage,
                           Named<OwnDecorators, "MyVillage"> ownDecorators,
                           Named<OwnDecorators, "MyVillagePin"> ownPinDecorators,
                           Named<VillageScaffoldFactory, "SomeoneVillageWorldScaffoldFactory"> worldFactory,
                           Named<VillageScaffoldFactory, "SomeoneVillagePinScaffoldFactory"> pinFactory,
                           Named<VillageScaffoldFactory, "CityRatingVillagePinScaffoldFactory"> cityRatingPinFactory,
                           VillageLayoutRepo& layouts, const ICoordTranslator& coords, GameEventBus& events,
                           Optional<ICurrentGameMode> gameMode, const IIslandAddressProvider& island);

    // Nothing happens when it is decorated already, or not at all.
    void DecorateForMyVillage();
    void UndecorateForMyVillage();
    void Dispose() override;

private:
    // What one cell has borrowed, from the time it is filled until it is destroyed or filled anew.
    struct Scaffold {
        // At the end of the scene they go before this.
        Handle<VillageScaffold> World, Pin;
        // Kept because the show event brings only a cell, while the decorators need the village.
        VillageScaffoldDecorateContext Context;
    };

    void HandleAfterFill(const FCell2& cell, const std::shared_ptr<VillageRecord>& village);
    void HandleAfterShow(const FCell2& cell);
    void HandleBeforeHide(const FCell2& cell);
    void HandleBeforeDestroy(const FCell2& cell);
    void HandleBeforeExitRoaming();

    bool IsMyVillage(const GCell2& cell) const;
    bool IsRatingCities() const;
    // Gives the scaffolds back but leaves the entry in _scaffolds; the caller has to remove it.
    void Destroy(const Scaffold& scaffold);
    void DestroyAll();

    Container& _container;
    const VillageRecord& _ownVillage;
    Handle<OwnDecorators> _ownDecorators, _ownPinDecorators;
    VillageScaffoldFactory& _worldFactory;
    VillageScaffoldFactory& _pinFactory;
    VillageScaffoldFactory& _cityRatingPinFactory;
    VillageLayoutRepo& _layouts;
    const ICoordTranslator& _coords;
    // May be null; IsRatingCities tests it.
    const ICurrentGameMode* _gameMode;
    const IIslandAddressProvider& _island;
    // The events bring an FCell2, so handlers must translate it with ToGeo before they look here.
    Dictionary<GCell2, Scaffold> _scaffolds;
    // The handlers capture this object, so the subscriptions must end before it does; Dispose sees
    // to that.
    Subscriptions _subscriptions;
};

}
