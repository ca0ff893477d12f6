#pragma once

#include <random>

#include "Engine/Frame/FrameLoop.h"
#include "Engine/Interface/Button.h"
#include "Engine/Interface/Tests/Fingers.h"
#include "Engine/Objects/Scene.h"
#include "Game/Openers/VillageModes.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Network/World/CellSimpleRepo.h"
#include "Protocol/Entities/User.pb.h"
#include "Server/Fwd.h"
#include "World/Streaming/Scaffolds/MyVillageDecoratorCollection.h"

namespace Nimb::Server {

inline Container& Services() { return Scenes::Active().GetContainer(); }

// What floats over the world has none of its own.
inline const Camera& CameraOf(const Canvas& canvas) {
    const Camera* own = canvas.WorldCamera();
    return own ? *own : Services().Resolve<Camera>("PinCamera");
}

inline std::vector<Vector2> FindButtons() {
    std::vector<Vector2> places;
    for (const Canvas* canvas : Canvas::Roots()) {
        for (const Button* button : canvas->Owner().GetComponentsInChildren<Button>()) {
            const Vector2 center = button->Owner().GetRectTransform().GetRect().Center();
            const Vector3 world = button->GetTransform().TransformPoint({center.x, center.y, 0});
            const Vector3 point = CameraOf(*canvas).WorldToScreenPoint(world);
            places.push_back({point.x, point.y});
        }
    }
    return places;
}

// Of what floats over the player's village by this name. Null when there is nothing.
inline Button* FindPin(const char* name) {
    const auto& pins = Services().Resolve<Nimb::Game::MyVillageDecoratorCollection>("MyVillagePin");
    return pins.GetTransform().Find(name)->Owner().GetComponentInChildren<Button>();
}

// True when an answer was lost and the game has asked.
inline bool TryAgainIfAsked() {
    const bool isAsked = Fingers::Find("Try again?") && Fingers::Find("OK");
    if (isAsked) Fingers::Tap("OK");
    return isAsked;
}

// Does anything at any moment, and does not wait for it. Never agrees to quit.
class HastyPlayer {
public:
    explicit HastyPlayer(unsigned seed) : _random(seed) {}

    void Act() {
        const int choice = Pick(20);
        if (Fingers::Find("Quit?") || choice < 3) {
            SyntheticInput::Strike(Key::Escape);
        } else if (choice < 5) {
            Services().Resolve<Nimb::Game::IGoToMySignatureBuildingService>().GoAsync(0.5f);
        } else if (choice < 7) {
            Visit();
        } else if (choice < 12) {
            Drag();
        } else {
            Tap();
        }
        Wait(Pick(4) == 0 ? 40 : 6);
    }

private:
    int Pick(int count) { return std::uniform_int_distribution(0, count - 1)(_random); }
    Vector2 PickPlace() {
        const Vector2Int screen = GraphicsDevice::Current().ScreenSize();
        return {static_cast<float>(Pick(screen.x)), static_cast<float>(Pick(screen.y))};
    }
    void Wait(int longest) {
        for (int frames = 1 + Pick(longest); frames > 0; --frames) FrameLoop::Run(0.03f);
    }
    void Tap() {
        const std::vector<Vector2> buttons = FindButtons();
        const bool isButton = !buttons.empty() && Pick(2) == 0;
        const Vector2 place =
            isButton ? buttons[static_cast<std::size_t>(Pick(static_cast<int>(buttons.size())))] : PickPlace();
        SyntheticInput::Press(place);
        Wait(3);
        SyntheticInput::Release(place);
    }
    void Drag() {
        SyntheticInput::Press(PickPlace());
        for (int steps = Pick(8); steps >= 0; --steps) {
            Wait(2);
            SyntheticInput::MoveTo(PickPlace());
        }
        SyntheticInput::Release(PickPlace());
    }
    void Visit() {
        const Base::CellAddress own = Services().Resolve<Model::VillageRecord>().CellAddress();
        const Base::GCell2 cell(own.Coord.X.GetValue() + Pick(5) - 2, own.Coord.Z.GetValue() + Pick(5) - 2);
        const auto* neighbour =
            Services().Resolve<Network::ICellSimpleRepo>().TryGetCached(cell, Network::ICellSimpleRepo::Age::Any);
        if (!neighbour || !neighbour->Owner) return;
        Services().Resolve<Nimb::Game::IImmediatelyVillageVisitService>().CheckAndGoAsync(
            Base::Mid(neighbour->Owner->mid()), own.WorldId, {}, Nimb::Game::ResetUI::Yes);
    }

    std::mt19937 _random;
};

}
