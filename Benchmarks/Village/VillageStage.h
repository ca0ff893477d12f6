#pragma once

#include <string>
#include <vector>

#include "Base/Geometry/CameraState.h"
#include "Engine/Core/Object.h"
#include "Engine/Entities/World.h"
#include "World/Camera/Handlers/SimpleCameraHandler.h"

// The sample world's own village with its neighbours, one frame after the other.
namespace Nimb::Game::Benchmarks {

class VillageStage {
public:
    static constexpr float FrameLength = 1.0f / 60;

    static constexpr int FramesUntilDetailed = 400;

    // After so many frames. That is long enough for all buildings in sight to have their details.
    explicit VillageStage(int frameCount = FramesUntilDetailed);
    ~VillageStage();

    Container& Services() const;
    World& RoamingWorld() const;
    EntityManager& Entities() const { return RoamingWorld().Entities(); }
    int CountEntities() const;

    // Without the drawing.
    void Step(float seconds = FrameLength);
    // As in the game, until the card has finished, if there is one.
    void Frame();
    void MoveCamera(const XZ& position);
    // From the next move on.
    void SetCameraDistance(float meters) { _view.CameraDistance = meters; }

private:
    CameraState _view;
    Engine::Owned<SimpleCameraHandler> _camera;
};

class Times {
public:
    template <class Work>
    void Measure(Work work) {
        const double begin = Now();
        work();
        _milliseconds.push_back(Now() - begin);
    }
    void Add(double milliseconds) { _milliseconds.push_back(milliseconds); }
    static double Now();

    // Which share of the times is shorter.
    double At(double share) const;
    double Median() const { return At(0.5); }
    double Longest() const { return At(1); }
    int CountLongerThan(double milliseconds) const;

private:
    std::vector<double> _milliseconds;
};

}
