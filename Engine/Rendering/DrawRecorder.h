#pragma once

#include <vector>

#include "Engine/Rendering/GraphicsDevice.h"
#include "Engine/Rendering/ShaderValues.h"

namespace Nimb::Engine {

struct RecordedDraw {
    const Engine::Mesh* Mesh;
    int SubMesh;
    const Engine::Material* Material;
    int Pass;
    int Count;
    std::vector<Matrix4x4> Matrices;
    MaterialPropertyBlock Properties;
    // Null for draws outside of a camera's rendering.
    const Camera* Camera;
};

// Keeps every draw that reaches the graphics device while it lives. Tests read it in place of pixels.
class DrawRecorder {
public:
    DrawRecorder();
    ~DrawRecorder();
    DrawRecorder(const DrawRecorder&) = delete;
    DrawRecorder& operator=(const DrawRecorder&) = delete;

    std::vector<RecordedDraw> Draws;

    static bool IsActive();
    static void Record(const DrawCall& call);
};

}
