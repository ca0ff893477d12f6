#pragma once

#include <deque>
#include <vector>

#include "Engine/Rendering/Graphics.h"
#include "Engine/Rendering/Material.h"

namespace Nimb::Engine {

// One draw of a camera, with all that decides about its place among the others.
struct DrawItem {
    const Engine::Mesh* Mesh = nullptr;
    const Engine::Material* Material = nullptr;
    const MaterialPropertyBlock* Properties = nullptr;
    const InstanceBatch* Instances = nullptr;
    Matrix4x4 LocalToWorld = Matrix4x4::Identity;
    int SubMesh = 0;
    ShadowCastingMode Shadows = ShadowCastingMode::Off;
    bool ReceiveShadows = false;
    // Higher ones come later within a queue, whatever their distance.
    int SortingOrder = 0;
    // From the camera. Batches have none and count as farthest.
    float Distance = 1e30f;
};

// What a camera draws.
class DrawList {
public:
    void Add(const DrawItem& item);
    // Opaque ones from near to far, transparent ones from far to near.
    void Sort();
    void DrawOpaque() const { DrawRange(0, _firstTransparent); }
    void DrawTransparent() const { DrawRange(_firstTransparent, _items.size()); }
    void DrawShadows() const;
    bool HasShadows() const;

private:
    void DrawRange(std::size_t begin, std::size_t end) const;

    std::vector<DrawItem> _items;
    std::size_t _firstTransparent = 0;
};

// Draws that were asked for outside of scene objects.
struct FrameDraw {
    Handle<const Engine::Mesh> Mesh;
    Handle<const Engine::Material> Material;
    MaterialPropertyBlock Properties;
    InstanceBatch Instances;
    DrawItem Item;
    int Layer = 0;
    const Engine::Camera* Camera = nullptr;
};

// A deque, since cameras point into it while further draws are added.
std::deque<FrameDraw>& FrameDraws();

void SetCurrentCamera(const Camera* camera);

}
