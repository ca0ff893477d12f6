/*
 * Draws into an offscreen picture of 64 by 64 pixels and reads the colors back, to check shaders,
 * depth, textures, stencil and command lists on a real graphics context. SetUp begins a frame and
 * sets a view in which one unit is 32 pixels, so the quad, 1 wide, covers pixels 16 to 47 and
 * leaves a border of background. Row 0 of a picture is at the bottom. Lines logged meanwhile
 * collect in the fixture, because a shader or texture that fails is reported there and not by an
 * exception.
 */
#include <gmock/gmock.h>

#include <filesystem>
#include <fstream>
#include <set>

#include "Engine/Core/Errors.h"
#include "Engine/Core/Log.h"
#include "Engine/Rendering/DrawCommandList.h"
#include "Engine/Rendering/Graphics.h"
#include "Engine/Rendering/GraphicsContext.h"
#include "Engine/Rendering/GrowingTexture.h"
#include "Engine/Rendering/Material.h"
#include "Engine/Rendering/Mesh.h"

namespace Nimb::Engine {

// Found by GoogleTest through the namespace of Color32, so it stays outside the unnamed one. The
// casts print numbers where bytes would come out as characters.
void PrintTo(Color32 color, std::ostream* out) {
    *out << int{color.r} << ' ' << int{color.g} << ' ' << int{color.b} << ' ' << int{color.a};
}

namespace {

using testing::ElementsAre;
using testing::HasSubstr;

const Color32 Background(0, 0, 0);
const Color32 Red(255, 0, 0);
const Color32 Green(0, 255, 0);
const Color32 Blue(0, 0, 255);
const Color32 Magenta(255, 0, 255);

// Looks along +Z at the square from (-1, -1) to (1, 1).
class Drawing : public testing::Test {
protected:
    void SetUp() override {
        context->BeginFrame();
        // The view looks down -Z, so turning Z over makes +Z the direction ahead.
        Graphics::SetActiveView({Matrix4x4::Scale({1, 1, -1}), Matrix4x4::Orthographic(-1, 1, -1, 1, -10, 10)});
        red.SetColor("_Color", Color::Red);
        green.SetColor("_Color", Color::Green);
    }
    Color32 PixelAt(int x, int y) { return context->ReadPixels().At(x, y); }
    Color32 Center() { return PixelAt(32, 32); }

    std::unique_ptr<GraphicsContext> context = GraphicsContext::OpenOffscreen(64, 64);
    Log::Listener listener{[this](const LogLine& line) { log.push_back(line.Text); }};
    std::vector<std::string> log;
    Material red{"Nimb/Flat"};
    Material green{"Nimb/Flat"};
};

TEST_F(Drawing, EveryShaderCompilesWithoutAndWithAllKeywords) {
    std::set<std::pair<std::string, std::vector<std::string>>> seen;
    for (const Shader* shader : Shader::All()) {
        // Many differ only in how they are blended.
        const ShaderPass& first = shader->Passes().front();
        // The same file with the same defines gives the same source, which needs no second test.
        if (!seen.emplace(first.File, first.Defines).second) continue;
        Material material(const_cast<Shader*>(shader));
        for (const bool everything : {false, true}) {
            for (const char* keyword : {"NIMB_STREET_LIGHT", "NIMB_CLOUD_SHADOW", "NIMB_TEXTURE_FOG", "SPHERICAL",
                                        "ENABLE_GRAYSCALE", "MULTIPLY_COLOR", "ALPHA", "USE_MATERIAL_SHA"}) {
                // Keywords stay on once enabled, so the round without them has to come first.
                if (everything) material.Keywords.Enable(keyword);
            }
            for (int pass = 0; pass < static_cast<int>(shader->Passes().size()); ++pass) {
                Graphics::DrawNow(Mesh::Cube(), material, Matrix4x4::Identity, 0, pass);
            }
        }
    }
    // Shaders that fail do not throw: what they leave is a line in the log.
    EXPECT_THAT(log, ElementsAre());
}

TEST_F(Drawing, OnlyClockwiseFacesShow) {
    // Half a turn shows the back, whose corners run the other way round.
    Graphics::DrawNow(Mesh::Quad(), red, Matrix4x4::Rotate(Quaternion::Euler(0, 180, 0)));
    EXPECT_EQ(Center(), Background);
    Graphics::DrawNow(Mesh::Quad(), red, Matrix4x4::Identity);
    EXPECT_EQ(Center(), Red);
    EXPECT_EQ(PixelAt(10, 32), Background);
}

// Seen from as far and as flat as villages are.
TEST_F(Drawing, HigherGroundLayersLieOnLowerOnes) {
    const Matrix4x4 camera = Matrix4x4::Rotate(Quaternion::Euler(30, 0, 0)) * Matrix4x4::Scale({1, 1, -1});
    // The camera stands 1000 away and 30 degrees above the ground. Five degrees are about 87
    // across there and 175 along the ground, so the green quad fills the picture.
    Graphics::SetActiveView(
        {(Matrix4x4::Translate({0, 500, -866}) * camera).Inverse(), Matrix4x4::Perspective(5, 1, 0.3f, 3000)});
    green.SetFloat("_GroundLayer", 1);
    const Matrix4x4 flat = Matrix4x4::Rotate(Quaternion::Euler(90, 0, 0));
    Graphics::DrawNow(Mesh::Quad(), green, flat * Matrix4x4::Scale({300, 1000, 1}));
    // Comes second, in the same plane but with other corners, so that rounding can give the two
    // different depths. Without the layer, red could show in places.
    Graphics::DrawNow(Mesh::Quad(), red, Matrix4x4::Translate({7, 0, 13}) * flat * Matrix4x4::Scale({1100, 777, 1}));
    const Image picture = context->ReadPixels();
    for (int y = 0; y < 64; ++y) {
        for (int x = 0; x < 64; ++x) ASSERT_EQ(picture.At(x, y), Green) << x << " " << y;
    }
}

// As walkers see the ground of villages that stand far from the origin.
TEST_F(Drawing, GroundLayersStayApartFarAway) {
    // At such coordinates neighboring floats lie about 0.001 apart, so rounding is far coarser
    // than near the origin.
    const Vector3 village{-9726.3f, 0, -13652.7f};
    const Matrix4x4 camera =
        Matrix4x4::TRS(village + Vector3{3.3f, 7, -15.7f}, Quaternion::Euler(18, 31, 0), Vector3::One);
    Graphics::SetActiveView({Matrix4x4::Scale({1, 1, -1}) * camera.Inverse(), Matrix4x4::Perspective(20, 1, 2, 500)});
    green.SetFloat("_GroundLayer", 1);
    const Quaternion flat = Quaternion::Euler(90, 0, 0);
    Graphics::DrawNow(Mesh::Quad(), green, Matrix4x4::TRS(village, flat, {300, 300, 1}));
    Graphics::DrawNow(Mesh::Quad(), red, Matrix4x4::TRS(village + Vector3{7, 0, 13}, flat, {1100, 777, 1}));
    const Image picture = context->ReadPixels();
    for (int y = 0; y < 64; ++y) {
        for (int x = 0; x < 64; ++x) ASSERT_EQ(picture.At(x, y), Green) << x << " " << y;
    }
}

TEST_F(Drawing, NearThingsHideFarOnesInAnyOrder) {
    Graphics::DrawNow(Mesh::Cube(), red, Matrix4x4::Translate({0, 0, 1}));
    Graphics::DrawNow(Mesh::Cube(), green, Matrix4x4::Translate({0, 0, 3}));
    EXPECT_EQ(Center(), Red);
}

TEST_F(Drawing, TheFirstRowOfATextureIsAtTheBottom) {
    Image rows(1, 2, Red);
    rows.At(0, 1) = Blue;
    Texture2D texture(rows);
    texture.Filter = FilterMode::Point;
    Material material("Nimb/Flat");
    material.SetTexture("_MainTex", &texture);
    Graphics::DrawNow(Mesh::Quad(), material, Matrix4x4::Identity);
    EXPECT_EQ(PixelAt(32, 20), Red);
    EXPECT_EQ(PixelAt(32, 44), Blue);
}

TEST_F(Drawing, AGrowingTextureHandsOverNewRowsAndKeepsTheRest) {
    GrowingTexture texture(2, 4, Red);
    texture.Filter = FilterMode::Point;
    Material material("Nimb/Flat");
    material.SetTexture("_MainTex", &texture);
    const auto expectColumn = [&](int x, std::vector<Color32> rows) {
        Graphics::Clear(ClearAll);
        Graphics::DrawNow(Mesh::Quad(), material, Matrix4x4::Identity);
        std::vector<Color32> seen;
        // Four rows on 32 pixels are 8 each, from 16 upwards, and these are their middles.
        for (const int y : {20, 28, 36, 44}) seen.push_back(PixelAt(x, y));
        EXPECT_EQ(seen, rows);
    };
    // This draw brings the texture to the card, so the writes below have to update what is already
    // there.
    expectColumn(44, {Red, Red, Red, Red});
    const int before = texture.Version();
    texture.Write(Image(1, 1, Green), 1, 1);
    texture.Write(Image(1, 1, Blue), 1, 2);
    const auto [begin, end] = texture.ChangedSince(before);
    // The end is exclusive: rows 1 and 2 have changed.
    EXPECT_EQ(std::pair(begin, end), std::pair(1, 3));
    // x = 44 falls into column 1, which was written, and x = 20 into column 0, which must keep its
    // color although it shares those rows.
    expectColumn(44, {Red, Green, Blue, Red});
    expectColumn(20, {Red, Red, Red, Red});
}

TEST_F(Drawing, PropertiesGoBeforeMaterialsAndTheseBeforeGlobals) {
    Material plain("Nimb/Flat");
    Shader::Globals().SetColor("_FillColor", Color::Blue);
    Graphics::DrawNow(Mesh::Quad(), plain, Matrix4x4::Identity);
    EXPECT_EQ(Center(), Blue);
    plain.SetColor("_FillColor", Color::Green);
    Graphics::DrawNow(Mesh::Quad(), plain, Matrix4x4::Identity);
    EXPECT_EQ(Center(), Green);
    MaterialPropertyBlock properties;
    properties.SetColor("_FillColor", Color::Red);
    Graphics::DrawNow(Mesh::Quad(), plain, Matrix4x4::Identity, 0, 0, &properties);
    EXPECT_EQ(Center(), Red);
    // Globals outlive the test, so the color goes back to white for the others.
    Shader::Globals().SetColor("_FillColor", Color::White);
}

TEST_F(Drawing, InstancesHaveTheirOwnPlaceAndPartOfTheTexture) {
    Image colors(2, 1, Red);
    colors.At(1, 0) = Blue;
    Texture2D texture(colors);
    texture.Filter = FilterMode::Point;
    Material material("Nimb/FlatAtlasTransparent");
    material.SetTexture("_MainTex", &texture);
    MaterialPropertyBlock properties;
    // Offset, then size: the first instance shows the left half of the texture, the second the
    // right.
    properties.SetVectorArray("_Uv", std::vector<Vector4>{{0, 0, 0.5f, 1}, {0.5f, 0, 0.5f, 1}});
    Graphics::DrawInstancedNow(Mesh::Quad(), material,
                               std::vector{Matrix4x4::Translate({-0.5f, 0, 0}), Matrix4x4::Translate({0.5f, 0, 0})}, 0,
                               0, &properties);
    EXPECT_EQ(PixelAt(16, 32), Red);
    EXPECT_EQ(PixelAt(48, 32), Blue);
}

TEST_F(Drawing, WhatCannotBeDrawnShowsAndIsLoggedOnce) {
    Shader broken("Broken", GeometryQueue, {{"Flat.glsl", {"void nonsense"}}});
    Shader missing("Missing", GeometryQueue, {{"NoSuchFile.glsl"}});
    for (Shader* shader : {&broken, &missing}) {
        const Material material(shader);
        // Drawn twice, as the log may name a shader once.
        for (int i = 0; i < 2; ++i) Graphics::DrawNow(Mesh::Quad(), material, Matrix4x4::Identity);
        EXPECT_EQ(Center(), Magenta) << shader->Name;
        // Otherwise the magenta of the first shader could pass for that of the second.
        Graphics::Clear(ClearAll);
    }
    EXPECT_THAT(log, ElementsAre(HasSubstr("\"Broken\" cannot be used: 0:"), HasSubstr("NoSuchFile.glsl")));
}

TEST_F(Drawing, AnUnreadableTextureLeavesAStandIn) {
    const auto path = std::filesystem::temp_directory_path() / "Truncated.png";
    const std::vector<std::uint8_t> file = EncodePng(Image(50, 50, Red));
    // Signature and header of a PNG take 33 bytes, so 60 leave the size readable and cut the data
    // short.
    std::ofstream(path, std::ios::binary).write(reinterpret_cast<const char*>(file.data()), 60);
    EXPECT_EQ(LoadTexture(path)->Pixels(), Texture2D::Missing().Pixels());
    EXPECT_THAT(log, ElementsAre(HasSubstr("Truncated.png")));
    std::filesystem::remove(path);
}

TEST_F(Drawing, ReleasedDataStaysOnTheCard) {
    Mesh mesh;
    const std::vector quad = {MeshInstance{&Mesh::Quad()}};
    mesh.Combine(quad);
    // Mesh and texture are both released before the first draw, which therefore depends on their
    // data being kept for the card.
    mesh.MakeNonReadable();
    Texture2D texture(Image(2, 2, Green));
    texture.ReleasePixels();
    Material material("Nimb/Flat");
    material.SetTexture("_MainTex", &texture);
    Graphics::DrawNow(mesh, material, Matrix4x4::Identity);
    EXPECT_EQ(Center(), Green);
    EXPECT_EQ(mesh.VertexCount(), 4);
    EXPECT_THROW(mesh.Vertices(), InvalidOperationException);
    EXPECT_THROW(texture.Pixels(), InvalidOperationException);
}

TEST_F(Drawing, StencilBitsCutAWindow) {
    const Material clear("Nimb/StencilClear");
    Material mask("Nimb/StencilMask");
    Material content("Nimb/Flat");
    for (Material* material : {&mask, &content}) material->SetInt("_Stencil", 1 << 3);
    content.SetInt("_StencilComp", 3);
    Graphics::DrawNow(Mesh::Quad(), clear, Matrix4x4::Identity);
    // The mask covers pixels 24 to 39. Pixel 20 is inside the content but outside the mask and
    // stays background.
    Graphics::DrawNow(Mesh::Quad(), mask, Matrix4x4::Scale({0.5f, 0.5f, 1}));
    EXPECT_EQ(Center(), Background);
    Graphics::DrawNow(Mesh::Quad(), content, Matrix4x4::Identity);
    EXPECT_EQ(Center(), Color32(255, 255, 255));
    EXPECT_EQ(PixelAt(20, 32), Background);
}

TEST_F(Drawing, CommandListsDrawIntoTemporaryTextures) {
    DrawCommandList list;
    list.GetTemporary("_Small", {8, 8});
    list.SetTarget("_Small");
    list.ClearTarget(ClearAll, Color::Blue);
    list.DrawMesh(Mesh::Quad(), red, Matrix4x4::Identity);
    list.Blit("_Small", CommandTarget::Camera());
    list.ReleaseTemporary("_Small");
    // The second round shows that a list can run again, getting and releasing its texture anew.
    for (int i = 0; i < 2; ++i) list.Execute();
    EXPECT_EQ(Center(), Red);
    EXPECT_EQ(PixelAt(2, 2), Blue);
    DrawCommandList late;
    late.SetTarget("_Small");
    // The name went with ReleaseTemporary, and this list never asked for it.
    EXPECT_THROW(late.Execute(), KeyNotFoundException);
}

TEST_F(Drawing, ARectangleOfTheTargetCanBeRead) {
    const auto target = MakeOwned<RenderTexture>(RenderTextureDescription{64, 64, 24});
    Graphics::SetActiveTarget(target.get());
    Graphics::Clear(ClearAll);
    // The quad now starts at the middle, pixel 32. The rectangle read starts at 30, so texel 1 is
    // pixel 31, outside, and texel 2 is pixel 32, inside.
    Graphics::DrawNow(Mesh::Quad(), red, Matrix4x4::Translate({0.5f, 0.5f, 0}));
    Texture2D texture(4, 4);
    texture.ReadPixels({30, 30, 4, 4}, 0, 0);
    EXPECT_EQ(texture.Pixels().At(1, 1), Color32(0, 0, 0, 0));
    EXPECT_EQ(texture.Pixels().At(2, 2), Red);
    // The target is freed at the end of the test and must not stay active.
    Graphics::SetActiveTarget(nullptr);
}

}
}
