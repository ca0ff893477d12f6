/*
 * Keeps a copy of each mesh on the graphics card and draws its sub-meshes. Bind compares version
 * numbers and stores the mesh again only if it has changed. Vertices are interleaved in one buffer
 * and the indices of all sub-meshes follow each other in another, while the vertex array remembers
 * how both are read. Draw relies on that array being bound.
 */
#include <algorithm>
#include <cstring>

#include "Engine/Rendering/OpenGlResource.h"

namespace Nimb::Engine {

namespace {

// Three signed numbers of ten bits, a third of the size of floats.
std::uint32_t PackNormal(Vector3 normal) {
    const auto pack = [](float value) {
        // 1 becomes 511, and -1 becomes -511, whose lowest ten bits are 513. Without the mask the
        // sign bits of a negative number would spill into its neighbours.
        return static_cast<std::uint32_t>(static_cast<int>(std::lround(std::clamp(value, -1.0f, 1.0f) * 511))) & 0x3FF;
    };
    return pack(normal.x) | pack(normal.y) << 10 | pack(normal.z) << 20;
}

// Puts the channels of a vertex side by side, leaving out those that the mesh does not have.
class VertexLayout {
public:
    explicit VertexLayout(std::size_t vertexCount) : _count(vertexCount) {}

    template <class Value, class Convert>
    void Add(const std::vector<Value>& channel, GLuint attribute, GLint size, GLenum type, Convert convert) {
        if (channel.empty()) return;
        using Stored = decltype(convert(channel.front()));
        // Starts as zeros, which remain for vertices beyond the end of a shorter channel. Values
        // past the vertex count are dropped.
        std::vector<std::uint8_t> bytes(_count * sizeof(Stored));
        for (std::size_t i = 0; i < std::min(channel.size(), _count); ++i) {
            const Stored stored = convert(channel[i]);
            std::memcpy(&bytes[i * sizeof(Stored)], &stored, sizeof(Stored));
        }
        _channels.push_back({std::move(bytes), sizeof(Stored), attribute, size, type});
        _stride += sizeof(Stored);
    }

    // Expects the vertex array and the vertex buffer to be bound, since each attribute records the
    // buffer bound at that moment. Positions of 12 bytes, normals of 4, texture coordinates of 8
    // and colours of 4 give a stride of 28 and offsets of 0, 12, 16 and 24.
    void Store() const {
        std::vector<std::uint8_t> vertices(_count * _stride);
        std::size_t offset = 0;
        for (const Channel& channel : _channels) {
            for (std::size_t i = 0; i < _count; ++i) {
                std::memcpy(&vertices[i * _stride + offset], &channel.bytes[i * channel.width], channel.width);
            }
            glEnableVertexAttribArray(channel.attribute);
            // Whatever is not a float is scaled on reading, so a colour byte of 255 arrives as 1.
            glVertexAttribPointer(channel.attribute, channel.size, channel.type, channel.type != GL_FLOAT,
                                  static_cast<GLsizei>(_stride), reinterpret_cast<const void*>(offset));
            offset += channel.width;
        }
        glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(vertices.size()), vertices.data(), GL_STATIC_DRAW);
    }

private:
    struct Channel {
        std::vector<std::uint8_t> bytes;
        std::size_t width;
        GLuint attribute;
        GLint size;
        GLenum type;
    };
    std::size_t _count;
    std::size_t _stride = 0;
    std::vector<Channel> _channels;
};

}

OpenGlMesh::OpenGlMesh() {
    glGenVertexArrays(1, &_array);
    glGenBuffers(1, &_vertices);
    glGenBuffers(1, &_triangles);
}

OpenGlMesh::~OpenGlMesh() {
    // The names belong to the context that made them; in another one they could denote something
    // else.
    if (!IsCurrent()) return;
    glDeleteVertexArrays(1, &_array);
    glDeleteBuffers(1, &_vertices);
    glDeleteBuffers(1, &_triangles);
}

OpenGlMesh& OpenGlMesh::Bind(const Mesh& mesh) {
    auto& resource = ResourceIn<OpenGlMesh>(mesh.Gpu);
    glBindVertexArray(resource._array);
    // Comes after binding the array, which has to record what Store sets up. A mesh that is no
    // longer readable keeps what was stored last.
    if (resource._version != mesh.Version() && mesh.IsReadable()) resource.Store(mesh);
    return resource;
}

void OpenGlMesh::Store(const Mesh& mesh) {
    _version = mesh.Version();
    StoreVertices(mesh);
    StoreTriangles(mesh);
}

void OpenGlMesh::StoreVertices(const Mesh& mesh) {
    // The mesh may have lost a channel since it was last stored. A disabled attribute falls back
    // to a constant, such as the white that the device sets for colours.
    for (const GLuint attribute : {PositionAttribute, NormalAttribute, UvAttribute, ColorAttribute}) {
        glDisableVertexAttribArray(attribute);
    }
    const auto same = [](const auto& value) { return value; };
    VertexLayout layout(mesh.Vertices().size());
    layout.Add(mesh.Vertices(), PositionAttribute, 3, GL_FLOAT, same);
    // The packed format demands a size of 4, although only three parts are filled.
    layout.Add(mesh.Normals(), NormalAttribute, 4, GL_INT_2_10_10_10_REV, PackNormal);
    layout.Add(mesh.Uv(), UvAttribute, 2, GL_FLOAT, same);
    layout.Add(mesh.Colors(), ColorAttribute, 4, GL_UNSIGNED_BYTE, same);
    glBindBuffer(GL_ARRAY_BUFFER, _vertices);
    layout.Store();
}

void OpenGlMesh::StoreTriangles(const Mesh& mesh) {
    // Decided by the number of vertices alone: half the memory whenever 16 bits can reach them
    // all.
    const bool isShort = mesh.VertexCount() <= Mesh::LargestUInt16Count;
    _indexType = isShort ? GL_UNSIGNED_SHORT : GL_UNSIGNED_INT;
    _subMeshes.clear();
    std::vector<std::uint32_t> all;
    for (int subMesh = 0; subMesh < mesh.SubMeshCount(); ++subMesh) {
        const auto& triangles = mesh.Triangles(subMesh);
        // The start is in bytes: after 36 short indices the next sub-mesh begins at 72, after 36
        // long ones at 144.
        _subMeshes.push_back({all.size() * (isShort ? 2 : 4), static_cast<int>(triangles.size())});
        all.insert(all.end(), triangles.begin(), triangles.end());
    }
    // The bound vertex array remembers this buffer, so Draw need not bind it again.
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _triangles);
    if (isShort) {
        const std::vector<std::uint16_t> narrow(all.begin(), all.end());
        glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(narrow.size() * 2), narrow.data(),
                     GL_STATIC_DRAW);
    } else {
        glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(all.size() * 4), all.data(), GL_STATIC_DRAW);
    }
}

void OpenGlMesh::Draw(int subMesh, int instances) const {
    // A sub-mesh that does not exist draws nothing.
    if (subMesh < 0 || subMesh >= static_cast<int>(_subMeshes.size())) return;
    const auto& [offset, count] = _subMeshes[static_cast<std::size_t>(subMesh)];
    if (count == 0) return;
    glDrawElementsInstanced(GL_TRIANGLES, count, _indexType, reinterpret_cast<const void*>(offset), instances);
}

}
