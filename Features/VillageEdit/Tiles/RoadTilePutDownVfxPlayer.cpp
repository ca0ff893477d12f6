/*
 * Emits bursts of particles for new roads from one instantiated object that is moved about. Each
 * play first places it on the chunk and then emits, so that the particles start there. Where the
 * asset is not found, _effect stays empty, and the plays and Dispose do nothing.
 */
#include "Features/VillageEdit/Tiles/RoadTilePutDownVfxPlayer.h"

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Rendering/ParticleSystem.h"

namespace Nimb::Game {

namespace {

constexpr int particlesPerRoad = 10, particlesPerStroke = 16;

}

void RoadTilePutDownVfx::PlayParticles() const {
    // The number is for each system: with three in the list, one road gives 3 * 10 = 30 particles.
    for (const auto& particles : _mainParticles) particles->Emit(particlesPerRoad);
}

void RoadTilePutDownVfx::PlayLastDragParticle() const { _lastDragParticle->Emit(particlesPerStroke); }

void RoadTilePutDownVfx::Describe(ComponentRecord<RoadTilePutDownVfx>& record) {
    using Self = RoadTilePutDownVfx;
    record.Fields<&Self::_mainParticles, &Self::_lastDragParticle>();
}

RoadTilePutDownVfxPlayer::RoadTilePutDownVfxPlayer(const FCell2& cell) : _cell(cell) {
    const auto* original = AssetCatalog::Instance().Find<SceneObject>("RoadTilePutDownVfx");
    if (original) _effect = Templates::Instantiate(*original, nullptr).GetComponent<RoadTilePutDownVfx>();
}

void RoadTilePutDownVfxPlayer::Dispose() {
    // The whole instantiated object has to go, not just its component.
    if (_effect) Destroy(&_effect->Owner());
}

void RoadTilePutDownVfxPlayer::Play(const CChunk2& chunk) const {
    if (!_effect) return;
    MoveTo(chunk);
    _effect->PlayParticles();
}

void RoadTilePutDownVfxPlayer::PlayLastPutDownVfx(const CChunk2& chunk) const {
    if (!_effect) return;
    MoveTo(chunk);
    _effect->PlayLastDragParticle();
}

void RoadTilePutDownVfxPlayer::MoveTo(const CChunk2& chunk) const {
    // Chunks are counted from the cell's lower corner, so that corner is added to get a place in
    // the world.
    _effect->GetTransform().SetPosition(_cell.Min().ToUnit3F() + chunk.Center().ToUnit3F());
}

namespace {
const RegisterComponent<RoadTilePutDownVfx> registeredRoadTilePutDownVfx;
}

}
