#pragma once

#include <span>
#include <vector>

#include "Content/Art/Tools/Palette.h"
#include "Engine/Core/FunctionRef.h"
#include "Engine/Core/Rotation.h"
#include "Engine/Core/Shapes.h"

namespace Nimb::Content {

// What gives a face its colour: the palette, the skin or hair of who has it, or the texture of its clothes.
enum class Tone { Palette, Skin, Hair, Lips };

// A mesh in the making. Every face has one colour and a flat normal, and shows its front away from the inside of its
// shape. Shapes stand on their base, which is the middle of their bottom; sizes are in metres.
class Model {
public:
    explicit Model(Palette& palette) : _palette(palette) {}

    Model& Face(std::vector<Vector3> corners, Ink ink, Vector3 inside);
    // With all six sides. What leans is smaller at the top by so much on each side.
    Model& Box(Vector3 base, Vector3 size, Ink ink, float lean = 0);
    // With its upper edges taken off.
    Model& SoftBox(Vector3 base, Vector3 size, Ink ink, float cut = 0.3f);
    // Round a vertical axis. A radius of 0 is a tip.
    Model& Cone(Vector3 base, float lowerRadius, float upperRadius, float height, int sides, Ink ink);
    Model& Cylinder(Vector3 base, float radius, float height, int sides, Ink ink) {
        return Cone(base, radius, radius, height, sides, ink);
    }
    // A profile of radius and height, turned round a vertical axis from the bottom to the top.
    Model& Lathe(Vector3 base, std::span<const Vector2> profile, int sides, Ink ink);
    // An outline in the XY plane, drawn out along Z to both sides of the base. It must not bend inwards.
    Model& Extrusion(Vector3 base, const std::vector<Vector2>& outline, float depth, Ink ink);
    // A crown, a cloud, a head: yellower above and bluer below, as things are outside.
    Model& Ball(Vector3 center, Vector3 radius, Ink ink, int detail = 1, float roughness = 0.06f);
    // A roof of two slopes with rows of tiles. Its ridge runs along X.
    Model& Gable(Vector3 base, Vector3 size, float overhang, Ink roof, Ink wall);

    // All that follows is placed like this, within what was placed before.
    class Placed {
    public:
        Placed(Model& model, Vector3 position, Vector3 angles = {}, float scale = 1);
        ~Placed() { _model._place = _before; }
        Placed(const Placed&) = delete;
        Placed& operator=(const Placed&) = delete;

    private:
        Model& _model;
        Matrix4x4 _before;
    };

    // Lights all faces from a vertex on as one smooth thing around a middle, as faces of people are.
    void Smooth(Vector3 middle, std::size_t first);

    // Of all faces that follow.
    Content::Tone Tone = Content::Tone::Palette;
    // Gives all faces from a vertex on that are neither skin, hair nor lips other places in their texture.
    void Project(FunctionRef<Vector2(Vector3 vertex)> placeOf, std::size_t first = 0);

    const std::vector<Vector3>& Vertices() const { return _vertices; }
    const std::vector<Vector3>& Normals() const { return _normals; }
    const std::vector<Vector2>& Uv() const { return _uv; }
    const std::vector<Content::Tone>& Tones() const { return _tones; }
    const std::vector<std::uint32_t>& Triangles() const { return _triangles; }
    Engine::Bounds Bounds() const;
    const Palette& Colors() const { return _palette; }

private:
    friend class Placed;

    Palette& _palette;
    Matrix4x4 _place = Matrix4x4::Identity;
    std::vector<Vector3> _vertices;
    std::vector<Vector3> _normals;
    std::vector<Vector2> _uv;
    std::vector<Content::Tone> _tones;
    std::vector<std::uint32_t> _triangles;
};

}
