#pragma once

#include "Engine/Rendering/Renderer.h"
#include "Engine/Rendering/Sprite.h"

namespace Nimb::Engine {

// Shows a sprite in the XY plane of its object.
class SpriteRenderer : public Renderer {
public:
    Handle<Engine::Sprite> Sprite;
    Engine::Color Color = Engine::Color::White;

    SpriteRenderer();

    Bounds WorldBounds() const override;
    void Collect(DrawList& list) override;
    void DrawNow(const Material& material, int subMesh, int pass) override;

    static void Describe(ComponentRecord<SpriteRenderer>& record);

private:
    // Where a quad of one metre has to stand.
    Matrix4x4 Place() const;
    void UpdateProperties();
};

}
