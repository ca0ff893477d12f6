#pragma once

#include <epoxy/gl.h>

#include "Engine/Rendering/GraphicsDevice.h"

namespace Nimb::Engine {

// Buffers for what each instance has of its own. They are written front to back during a frame and start anew in the
// next one.
class OpenGlInstances {
public:
    void Write(InstanceBatch& batch, std::span<const Matrix4x4> matrices, std::span<const Vector4> vectors);
    // Lets the current vertex array read them.
    void Bind(const InstanceBatch& batch) const;
    void Restart();

private:
    struct Page {
        GLuint buffer;
        std::size_t size;
        std::size_t used;
    };
    Page& PageFor(std::size_t size);

    std::vector<Page> _pages;
    std::size_t _current = 0;
};

}
