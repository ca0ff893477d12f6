/*
 * Packs the matrices and vectors of instances into large shared buffers. Write notes in the batch
 * which page and offset it got, and Bind later points the vertex attributes there. Restart empties
 * the pages but keeps them, so a batch is good only until then.
 */
#include "Engine/Rendering/OpenGlInstances.h"

#include <cstring>

#include "Engine/Rendering/OpenGlResource.h"

namespace Nimb::Engine {

namespace {

constexpr std::size_t PageSize = 4 << 20;

void Point(GLuint attribute, std::size_t stride, std::size_t offset) {
    glEnableVertexAttribArray(attribute);
    glVertexAttribPointer(attribute, 4, GL_FLOAT, GL_FALSE, static_cast<GLsizei>(stride),
                          reinterpret_cast<const void*>(offset));
    // Moves on once per instance instead of once per vertex.
    glVertexAttribDivisor(attribute, 1);
}

}

// Only ever moves forward: if 3 of 4 MiB are used, a batch of 2 MiB opens the next page and the
// rest stays empty until Restart. A batch larger than a page gets one of its own size.
OpenGlInstances::Page& OpenGlInstances::PageFor(std::size_t size) {
    while (_current < _pages.size() && _pages[_current].used + size > _pages[_current].size) ++_current;
    if (_current == _pages.size()) {
        _pages.push_back({0, std::max(size, PageSize), 0});
        glGenBuffers(1, &_pages.back().buffer);
    }
    return _pages[_current];
}

void OpenGlInstances::Write(InstanceBatch& batch, std::span<const Matrix4x4> matrices,
                            std::span<const Vector4> vectors) {
    const std::size_t size = matrices.size_bytes() + vectors.size_bytes();
    if (size == 0) return;
    Page& page = PageFor(size);
    glBindBuffer(GL_ARRAY_BUFFER, page.buffer);
    // New storage, since the card may still read what the last frame wrote.
    if (page.used == 0) glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(page.size), nullptr, GL_STREAM_DRAW);
    // Needs no waiting, because this part of the storage has not been written since the page was
    // last renewed.
    auto* target = static_cast<char*>(
        glMapBufferRange(GL_ARRAY_BUFFER, static_cast<GLintptr>(page.used), static_cast<GLsizeiptr>(size),
                         GL_MAP_WRITE_BIT | GL_MAP_UNSYNCHRONIZED_BIT | GL_MAP_INVALIDATE_RANGE_BIT));
    std::memcpy(target, matrices.data(), matrices.size_bytes());
    if (!vectors.empty()) std::memcpy(target + matrices.size_bytes(), vectors.data(), vectors.size_bytes());
    glUnmapBuffer(GL_ARRAY_BUFFER);
    batch.Page = _current;
    batch.Offset = page.used;
    page.used += size;
}

void OpenGlInstances::Bind(const InstanceBatch& batch) const {
    glBindBuffer(GL_ARRAY_BUFFER, _pages[batch.Page].buffer);
    for (GLuint column = 0; column < 4; ++column) {
        Point(MatrixAttribute + column, sizeof(Matrix4x4), batch.Offset + column * sizeof(Vector4));
    }
    if (!batch.HasVectors) return;
    // The vectors follow all the matrices: with 3 instances of 64 bytes each they begin 192 bytes
    // after the batch's offset. Count must therefore equal the number of matrices written.
    const std::size_t matrices = static_cast<std::size_t>(batch.Count) * sizeof(Matrix4x4);
    Point(InstanceVectorAttribute, sizeof(Vector4), batch.Offset + matrices);
}

void OpenGlInstances::Restart() {
    for (Page& page : _pages) page.used = 0;
    _current = 0;
}

}
