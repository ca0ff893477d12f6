#pragma once

#include <vector>

#include "Base/Geometry/Cell.h"
#include "Engine/Core/Vector.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Objects/Component.h"
#include "Engine/Rendering/Fwd.h"
#include "Features/VillageEdit/Fwd.h"

namespace Nimb::Game {

// Throws up dust wherever it stands.
class RoadTilePutDownVfx : public Component {
public:
    void PlayParticles() const;
    // At the end of a stroke.
    void PlayLastDragParticle() const;
    static void Describe(ComponentRecord<RoadTilePutDownVfx>& record);

private:
    std::vector<Handle<ParticleSystem>> _mainParticles;
    Handle<ParticleSystem> _lastDragParticle;
};

// Acknowledges new roads. One effect does for all of them, since what it has thrown up stays behind when it moves on.
class RoadTilePutDownVfxPlayer : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    explicit RoadTilePutDownVfxPlayer(const FCell2& cell);
    void Play(const CChunk2& chunk) const;
    void PlayLastPutDownVfx(const CChunk2& chunk) const;
    void Dispose() override;

private:
    void MoveTo(const CChunk2& chunk) const;

    const FCell2& _cell;
    Handle<RoadTilePutDownVfx> _effect;
};

}
