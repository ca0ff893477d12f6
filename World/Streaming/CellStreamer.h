#pragma once

#include <vector>

#include "Engine/Core/Event.h"
#include "Engine/Objects/Component.h"
#include "World/Streaming/CellDispatcher.h"
#include "World/Streaming/Fwd.h"

namespace Nimb::Game {

// Draws the cells that the camera sees, and asks the server what stands on them. Lives as long as the world is entered.
class CellStreamer : public Component {
public:
    void Construct(ICellApi& cellApi);

    // One cell, whatever the camera sees.
    void TriggerDraw(const GCell2& cell);
    void CullRenderArea(const std::vector<FCell2>& area);
    // What the camera sees now.
    void DrawRenderArea();
    // Whether the server has said what stands there.
    bool IsAnswered(const FCell2& cell) const;

    void OnStart() override;
    void OnUpdate() override;
    void OnDestroy() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<CellStreamer>& record);

private:
    // A larger area is not drawn at all.
    static constexpr std::size_t _maxCells = 36;

    void Request(const std::vector<GCell2>& cells);
    void Fill(const CellDispatcher::Answer& answer);
    Task<> AskAgainAsync(GCell2 cell);
    bool IsWanted(const FCell2& cell) const;

    GlobalStreamerState* _state = nullptr;
    CellStreamerEventBus* _events = nullptr;
    ICoordTranslator* _coords = nullptr;
    IIslandAddressProvider* _island = nullptr;
    CameraArm* _cameraArm = nullptr;
    CellStorage* _storage = nullptr;
    Engine::Owned<CellDispatcher> _dispatcher;
    // What is wanted now. Answers for other cells are dropped.
    std::vector<FCell2> _lastCulledCells;
    Subscriptions _subscriptions;
};

}
