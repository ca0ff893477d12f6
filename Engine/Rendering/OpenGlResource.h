#pragma once

#include <epoxy/gl.h>

#include "Engine/Rendering/GpuResource.h"
#include "Engine/Rendering/Mesh.h"
#include "Engine/Rendering/RenderTexture.h"

namespace Nimb::Engine {

class GrowingTexture;

// Names that OpenGL gave out die with their context, so a resource that outlives it must neither use nor free them.
class OpenGlResource : public GpuResource {
public:
    bool IsCurrent() const { return _context == openContext; }

    // Counts the contexts that there were; zero while none is open.
    static inline int openContext = 0;

private:
    int _context = openContext;
};

// The resource of an object, made anew for each context.
template <class Resource>
Resource& ResourceIn(GpuSlot& slot) {
    auto* resource = static_cast<Resource*>(slot.get());
    if (!resource || !resource->IsCurrent()) {
        auto made = std::make_unique<Resource>();
        resource = made.get();
        slot = std::move(made);
    }
    return *resource;
}

class OpenGlTexture final : public OpenGlResource {
public:
    OpenGlTexture();
    ~OpenGlTexture() override;

    // Brings storage, pixels and sampling up to date and binds the texture to the active unit.
    static void Bind(const Texture& texture);
    // Makes them the targets of what is drawn. Smooth edges need several samples of each pixel, which Bind later mixes.
    static void Attach(const RenderTexture& color, const RenderTexture* second);
    // Only the mixed pixels, after Bind.
    static void AttachForReading(const RenderTexture& texture);

private:
    void Store(const Texture2D& texture);
    void Store(const GrowingTexture& texture);
    void Store(const RenderTexture& texture);
    void SetSampling(const Texture& texture);
    static void MixSamples(const RenderTexture& texture);
    void AttachColor(GLenum place, const RenderTexture& texture, int samples);

    GLuint _name = 0;
    GLuint _depth = 0;
    // Zero when the texture itself is drawn into.
    GLuint _samples = 0;
    int _sampleCount = 0;
    bool _hasUnmixedSamples = false;
    int _version = 0;
    bool _hasMipmaps = false;
    int _sampling = -1;
};

// Where shaders find the channels of a vertex.
enum VertexAttributes {
    PositionAttribute = 0,
    NormalAttribute = 1,
    UvAttribute = 2,
    ColorAttribute = 3,
    // Four columns.
    MatrixAttribute = 4,
    InstanceVectorAttribute = 8,
};

class OpenGlMesh final : public OpenGlResource {
public:
    OpenGlMesh();
    ~OpenGlMesh() override;

    // Binds the vertex array, after uploading what has changed.
    static OpenGlMesh& Bind(const Mesh& mesh);
    void Draw(int subMesh, int instances) const;

private:
    struct SubMesh {
        std::size_t offset;
        int count;
    };
    void Store(const Mesh& mesh);
    void StoreVertices(const Mesh& mesh);
    void StoreTriangles(const Mesh& mesh);

    GLuint _array = 0;
    GLuint _vertices = 0;
    GLuint _triangles = 0;
    GLenum _indexType = GL_UNSIGNED_SHORT;
    std::vector<SubMesh> _subMeshes;
    int _version = 0;
};

}
