/*
 * Paints the ground below the held building, one particle for each chunk, coloured by whether the
 * chunk is taken. The daemon listens to the edit events, takes the covered rectangle from the
 * controller, has the occupancy model fill one flag for each chunk and gives both to the renderer.
 * Each move replaces the whole picture, and the end of the edit clears it.
 */
#include "Features/VillageEdit/Editing/Effects/DropDownGuide.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Rendering/ParticleSystem.h"
#include "Features/VillageEdit/Editing/Held/EditingSegmentController.h"
#include "Features/VillageEdit/Editing/SegmentOccupancyModel.h"
#include "Features/VillageEdit/Editing/VillageEditModeEventBus.h"

namespace Nimb::Game {

void DropDownGuideRenderer::Draw(const FChunkRect& rect, std::span<const bool> occupancy) {
    constexpr float chunk = MetersPerChunk;
    std::vector<Particle> cells;
    cells.reserve(occupancy.size());
    // The flags are read in the order in which the rectangle is walked, with the count of cells so
    // far as the index, so there must be one for each chunk.
    for (const FChunk2& place : rect) {
        const Vector3 center = place.ToUnit3F() + UChunk2::HalfInUnit3;
        // The system lies on its back.
        cells.push_back({.Position = {center.x, -center.z, 0},
                         .StartSize = {chunk, chunk},
                         .StartColor = occupancy[cells.size()] ? _errorColor : _normalColor});
    }
    _particleSystem->SetParticles(std::move(cells));
}

void DropDownGuideRenderer::Clear() { _particleSystem->Clear(); }

void DropDownGuideRenderer::Describe(ComponentRecord<DropDownGuideRenderer>& record) {
    using Self = DropDownGuideRenderer;
    record.Fields<&Self::_particleSystem, &Self::_normalColor, &Self::_errorColor>();
}

void DropDownGuideDrawDaemon::OnEnable() {
    _subscriptions += _eventBus->OnBeginEditSegment.Subscribe([this](const auto&) { RefreshDropDownGuide(); });
    _subscriptions += _eventBus->OnMoveSegment.Subscribe([this] { RefreshDropDownGuide(); });
    _subscriptions += _eventBus->OnEndEditSegment.Subscribe([this](const auto&) { _renderer->Clear(); });
}

// Needs a building in the controller, as CalculateAABB reads its size. HeldSegment raises the
// begin event after the controller has taken it.
void DropDownGuideDrawDaemon::RefreshDropDownGuide() {
    const FChunkRect rect = _controller->CalculateAABB();
    const auto count = static_cast<std::size_t>(rect.Count());
    // A plain array, since std::vector<bool> packs its flags into bits and can't be seen through a
    // span.
    const auto occupancy = std::make_unique<bool[]>(count);
    _occupancyModel->Fill(rect, {occupancy.get(), count});
    _renderer->Draw(rect, {occupancy.get(), count});
}

void DropDownGuideDrawDaemon::Describe(ComponentRecord<DropDownGuideDrawDaemon>& record) {
    using Self = DropDownGuideDrawDaemon;
    record.Fields<&Self::_controller, &Self::_renderer>();
    record.Injects<&Self::_occupancyModel, &Self::_eventBus>();
}

namespace {
const RegisterComponent<DropDownGuideRenderer> registeredDropDownGuideRenderer;
const RegisterComponent<DropDownGuideDrawDaemon> registeredDropDownGuideDrawDaemon;
}

}
