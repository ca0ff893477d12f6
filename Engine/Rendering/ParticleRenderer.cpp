/*
 * Builds one mesh of quads from the living particles of the system on the same object. BuildMesh
 * places the corners in world space with the axes of the active view or of the object, which is
 * why drawing uses the identity matrix. Collect and DrawNow both rebuild the same mesh, so the
 * right view must be active when they run, and each build replaces the last.
 */
#include <cmath>

#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/ParticleSystem.h"

namespace Nimb::Engine {

namespace {

const RegisterComponent<ParticleRenderer> registeredParticleRenderer;

Material& ParticleMaterial() {
    static Material material("Nimb/Particle");
    return material;
}

Bounds BoundsOf(const std::vector<Particle>& particles) {
    if (particles.empty()) return {};
    // Starts at a particle rather than at zero, so that the origin is not included by accident.
    Bounds bounds{particles.front().Position, {}};
    float size = 0;
    for (const Particle& particle : particles) {
        bounds = bounds.Encapsulating(particle.Position);
        size = std::max({size, particle.StartSize.x, particle.StartSize.y});
    }
    // A whole size on each side leaves room for rotation: a square of size 2 reaches 1.41 from its
    // center, and the margin is 2.
    bounds.Extents += Vector3::One * size;
    return bounds;
}

// Turns particles into quads before the viewer.
class Pictures {
public:
    Pictures(const ParticleSystem& system, const Matrix4x4& toWorld, ParticleAlignment alignment)
        : _system(system), _toWorld(toWorld) {
        const Matrix4x4& view = Graphics::ActiveView().WorldToCamera;
        const bool facesView = alignment == ParticleAlignment::View;
        // The first two rows of the view matrix are the camera's right and up axes in world space.
        _right = facesView ? Vector3{view(0, 0), view(0, 1), view(0, 2)} : system.GetTransform().Right();
        _up = facesView ? Vector3{view(1, 0), view(1, 1), view(1, 2)} : system.GetTransform().Up();
        // Particles simulated in world space come with the identity matrix, so the scale of their
        // object does not change their size.
        _scale = std::abs(toWorld.LossyScale().x);
    }

    void Add(const Particle& particle) {
        const Vector2 half = _system.SizeOf(particle) * (_scale / 2);
        const Color color = _system.ColorOf(particle);
        const Vector3 center = _toWorld.MultiplyPoint3x4(particle.Position);
        const float sine = std::sin(particle.Rotation * DegreesToRadians);
        const float cosine = std::cos(particle.Rotation * DegreesToRadians);
        // Taken before the corners are added: the second particle starts at 4 and gets the
        // triangles 4, 5, 6 and 4, 6, 7.
        const auto first = static_cast<std::uint32_t>(vertices.size());
        for (const Vector2 corner : {Vector2{-1, -1}, {-1, 1}, {1, 1}, {1, -1}}) {
            const Vector2 place = corner * half;
            // Turns the corner within the plane of both axes. At 90 degrees the corner (1, 1) goes
            // to (-1, 1), which is counterclockwise.
            vertices.push_back(center + _right * (place.x * cosine - place.y * sine) +
                               _up * (place.x * sine + place.y * cosine));
            uv.push_back((corner + Vector2::One) / 2);
            colors.emplace_back(color);
        }
        for (const std::uint32_t corner : {0u, 1u, 2u, 0u, 2u, 3u}) triangles.push_back(first + corner);
    }

    std::vector<Vector3> vertices;
    std::vector<Vector2> uv;
    std::vector<Color32> colors;
    std::vector<std::uint32_t> triangles;

private:
    const ParticleSystem& _system;
    // Only a reference, so the matrix must outlive this object; BuildMesh holds both.
    const Matrix4x4& _toWorld;
    Vector3 _right;
    Vector3 _up;
    float _scale;
};

Matrix4x4 ToWorld(const ParticleSystem& system) {
    const bool isLocal = system.SimulationSpace == ParticleSpace::Local;
    return isLocal ? system.GetTransform().LocalToWorldMatrix() : Matrix4x4::Identity;
}

}

ParticleRenderer::ParticleRenderer() {
    ShadowCasting = ShadowCastingMode::Off;
    SetSharedMaterial(&ParticleMaterial());
}

void ParticleRenderer::Describe(ComponentRecord<ParticleRenderer>& record) {
    record.Extends<Renderer>();
    record.Requires<ParticleSystem>();
    record.Field("alignment", &ParticleRenderer::Alignment);
}

Bounds ParticleRenderer::WorldBounds() const {
    const auto* system = GetComponent<ParticleSystem>();
    return system ? TransformBounds(BoundsOf(system->Particles()), ToWorld(*system)) : Bounds();
}

const Mesh& ParticleRenderer::BuildMesh() {
    const auto* system = GetComponent<ParticleSystem>();
    // Clearing first means that a missing system gives an empty mesh instead of the last one.
    _mesh.Clear();
    if (!system) return _mesh;
    const Matrix4x4 toWorld = ToWorld(*system);
    Pictures pictures(*system, toWorld, Alignment);
    for (const Particle& particle : system->Particles()) pictures.Add(particle);
    _mesh.SetVertices(std::move(pictures.vertices));
    _mesh.SetUv(std::move(pictures.uv));
    _mesh.SetColors(std::move(pictures.colors));
    _mesh.SetTriangles(std::move(pictures.triangles));
    return _mesh;
}

void ParticleRenderer::Collect(DrawList& list) {
    const Mesh& mesh = BuildMesh();
    // The corners already lie in world space; the object's matrix would move them twice.
    if (mesh.VertexCount() > 0) Add(list, mesh, Matrix4x4::Identity, 0);
}

void ParticleRenderer::DrawNow(const Material& material, int, int pass) {
    Graphics::DrawNow(BuildMesh(), material, Matrix4x4::Identity, 0, pass, &_properties);
}

}
