#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Game/Modes/IGameModePlugin.h"
#include "Game/Roaming/Fwd.h"
#include "World/Land/CellGroundFactory.h"
#include "World/Streaming/Scaffolds/VillageScaffold.h"

// For modes that show one village alone, with nothing streaming in around it. WorldMoveService leads there:
//     co_await _moves.GoToSingleVillageAsync(village->CellAddress(), [=, this]() -> Task<> {
//         const auto mode = _modes.CreateEnvironment(GameModeKeys::CityTour, exitHandler);
//         GameModePlugin_SingleVillage::Bind(mode->DiContainer(), village, VillageView::OnFoot);
//         co_await _modes.StartAsync(mode);
//     });
namespace Nimb::Game {

struct IVillageFactory;

enum class VillageView { OnFoot, FromAbove };

// Builds the village, and takes it away with the mode. The camera leads to no other meanwhile.
class GameModePlugin_SingleVillage : public Object, public IGameModePlugin {
public:
    using Interfaces = Types<IGameModePlugin>;

    struct Site {
        CellGroundFactory& Ground;
        IVillageFactory& Villages;
        Named<World, "WorldRoaming"> Entities;
        const ICoordTranslator& Coords;
        VillageTransitionSystemActiveFlag& Transitions;
    };

    GameModePlugin_SingleVillage(const Site& site, const std::shared_ptr<VillageRecord>& village)
        : _site(site), _village(village) {}
    // From above, less of it is drawn from further away.
    static void Bind(Container& mode, const std::shared_ptr<VillageRecord>& village, VillageView view);

    void OnBeforeGameModeStart() override;
    void OnBeforeGameModeExit() override;

protected:
    // All but the ground.
    virtual void Build(IVillageFactory& villages, const FCell2& cell) const;

private:
    FCell2 Cell() const;

    const Site _site;
    const std::shared_ptr<VillageRecord> _village;
    Subscription _still;
};

// Lays ground around the cell of the mode, so that the village does not end in nothing.
class GameModePlugin_AroundCells : public Object, public IGameModePlugin {
public:
    using Interfaces = Types<IGameModePlugin>;

    GameModePlugin_AroundCells(CellGroundFactory& cellGroundFactory, const FCell2& coord)
        : _cellGroundFactory(cellGroundFactory), _coord(coord) {}
    void OnAfterGameModeStart() override;
    void OnBeforeGameModeExit() override;

private:
    CellGroundFactory& _cellGroundFactory;
    const FCell2 _coord;
    std::vector<FCell2> _aroundCellCoords;
};

// Gives a village that is walked through its effects, and draws all of it in detail.
class GameModePlugin_PipoControl : public Object, public IGameModePlugin {
public:
    using Interfaces = Types<IGameModePlugin>;

    GameModePlugin_PipoControl(Container& diContainer, VillageLayoutRepo& villageLayoutRepo,
                               const ICoordTranslator& coordTranslator,
                               Named<RenderMaskManager, "WorldRoaming"> renderMaskManager,
                               Named<VillageScaffoldFactory, "PipoControlWorldScaffoldFactory"> scaffoldFactory,
                               const std::shared_ptr<VillageRecord>& villageRecord)
        : _diContainer(diContainer),
          _villageLayoutRepo(villageLayoutRepo),
          _coordTranslator(coordTranslator),
          _renderMaskManager(*renderMaskManager),
          _scaffoldFactory(*scaffoldFactory),
          _villageRecord(villageRecord) {}
    void OnBeforeGameModeStart() override;
    void OnAfterGameModeStart() override;
    void OnBeforeGameModeExit() override;

private:
    VillageScaffoldDecorateContext CreateContext(const std::shared_ptr<VillageRecord>& villageRecord) const;

    Container& _diContainer;
    VillageLayoutRepo& _villageLayoutRepo;
    const ICoordTranslator& _coordTranslator;
    RenderMaskManager& _renderMaskManager;
    VillageScaffoldFactory& _scaffoldFactory;
    const std::shared_ptr<VillageRecord> _villageRecord;
    Handle<VillageScaffold> _scaffold;
};

}
