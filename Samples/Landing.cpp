/*
 * Plays the landing's films over the player's own village, at the press of a button.
 * BeginInOwnVillage hands over the game's container, and Begin then clears the view of buildings,
 * clouds, pins and interface before it adds a row of buttons. Each button replaces the current
 * film with a new one, placed at the centre of the home segment. What is hidden stays so while the
 * component holds its subscriptions.
 */
#include "Base/Scenes/LayerHiding.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Onboarding/Landing/LandingLongTakes.h"
#include "Framework/System/UILayerManager.h"
#include "Game/Flows/Films/HideWorldElements.h"
#include "Game/Flows/Films/WorldFilm.h"
#include "Game/Modes/RoamingModeCameraHandlerProvider.h"
#include "Game/Openers/Hud.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "Samples/OwnVillage.h"
#include "World/Camera/Mixing/CameraSystem.h"
#include "World/Core/RoamingSystems.h"
#include "World/Land/CleanableSiteFactory.h"
#include "World/Land/SiteEdgeFactory.h"
#include "World/Land/SitePropFactory.h"

// The films of the landing, which new players see once, as often as one likes.
namespace Nimb::Samples {

using namespace Game;

namespace {

class LandingFlowSandboxController : public Component {
public:
    // Has to be called right after creation. The buttons are added last, when the container that
    // they play from is already set.
    void Begin(Container& game) {
        _game = game;
        _barren = HideWorldElements(game.Resolve<ElementMaskManager>(RoamingSystems::WorldId),
                                    ElementMask::Building | ElementMask::Cloud, *this, game.Resolve<SitePropFactory>(),
                                    game.Resolve<SiteEdgeFactory>(), game.Resolve<CleanableSiteFactory>());
        // Unlike the two holds around it, this returns nothing that is kept: the component itself
        // is the key under which the interface is switched off.
        game.Resolve<IGlobalUIActiveStackCollection>().SetAll(*this, false);
        _withoutPins = Hold(game.Resolve<IPinRootHider>(), *this);
        AddButtons(game.Resolve<Framework::UILayerManager>()[Framework::UILayerType::Marker]);
    }
    static void Describe(ComponentRecord<LandingFlowSandboxController>&) {}

private:
    void AddButtons(Transform& layer) {
        auto& row = Controls::AddRow("Films", layer);
        row.ChildAlignment = Alignment::MiddleCenter;
        RectTransform& place = row.Rectangle();
        // The anchors span the full width at the bottom edge. With offsets of 40 and 130 the row
        // starts 40 above that edge and is 90 high.
        place.SetAnchorMin({0, 0});
        place.SetAnchorMax({1, 0});
        place.SetPivot({0.5f, 0});
        place.SetOffsetMin({0, 40});
        place.SetOffsetMax({0, 130});
        // The reference to row is used within this method alone, but the play functions keep this,
        // so the component has to live as long as its buttons.
        const auto add = [&row](const char* label, std::function<void()> play) {
            Controls::AddButton(label, row.GetTransform(), label).OnClick.AddListener(std::move(play));
        };
        add("Crash", [this] { Play("LongTake_Landing_Initial"); });
        add("Home", [this] { Play("LongTake_Landing_Complete"); });
        add("Grass", [this] { PlayAfterDialogueAsync(); });
    }

    // From its beginning, in place of the other one.
    void Play(const char* film) {
        const FMeter2 home = _game->Resolve<RoamingModeCameraHandlerProvider>().Translate(
            _game->Resolve<Model::SegmentRecordSet>().Home->Center());
        // The old film goes first. With the assignment alone, the new film would be built while
        // the old one still existed, and both would hold the world and camera at once.
        _film.reset();
        _film = std::make_unique<WorldFilm>(*AssetCatalog::Instance().Load<SceneObject>(film), XZ(home).X0Z(), *_game,
                                            _game->Resolve<CameraSystem>());
    }
    Task<> PlayAfterDialogueAsync() {
        Play("LongTake_Landing_Complete");
        // This reference points into _film, so it is good until the next Play.
        auto& take = _film->Get<LandingLongTake_Complete>();
        // Another button may be pressed during the wait, which destroys this take. IfAlive ties
        // the wait to it, so that the jump is not made on a film that has gone.
        co_await IfAlive(take, Delay(0.1));
        take.CutsceneReceiver->Jump(*take.AfterDialogueLabel);
    }

    Handle<Container> _game;
    std::unique_ptr<WorldFilm> _film;
    // Kept as members because letting go of them ends the hiding.
    Subscription _barren, _withoutPins;
};

const RegisterScene landing("game-landing", [](Scene&) {
    BeginInOwnVillage(
        [](Container& game) { SceneObject::Create<LandingFlowSandboxController>("Landing").Begin(game); });
});

}

}
