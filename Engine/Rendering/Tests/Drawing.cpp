#include <gmock/gmock.h>

#include "Engine/Core/Log.h"
#include "Engine/Rendering/Graphics.h"
#include "Engine/Rendering/GraphicsContext.h"
#include "Engine/Rendering/Material.h"
#include "Engine/Rendering/Mesh.h"
#include "Engine/Rendering/RenderTexture.h"

namespace Nimb::Engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class Drawing : public testing::Test {
protected:
    void SetUp() override { context->BeginFrame(); }
    Color32 PixelAt(int x, int y) { return context->ReadPixels().At(x, y); }

    std::unique_ptr<GraphicsContext> context = GraphicsContext::OpenOffscreen(64, 64);
    Log::Listener listener{[this](const LogLine& line) { log.push_back(line.Text); }};
    std::vector<std::string> log;
    Material red{"Nimb/Flat"};
};

TEST_F(Drawing, EveryShaderOfTheCatalogCompiles) {
    for (const char* name : {"Nimb/NimbPalette",
                             "Nimb/NimbPaletteEffect",
                             "Nimb/NimbPaletteFade",
                             "Nimb/NimbPaletteGlobe",
                             "Nimb/NimbTofu",
                             "Nimb/TextureAtlas",
                             "Nimb/TextureOnly",
                             "Nimb/PipoTexture",
                             "Nimb/PipoPalette",
                             "Nimb/PipoStreet",
                             "Nimb/StencilMask",
                             "Nimb/StencilClear",
                             "Nimb/FlatAtlasTransparent",
                             "Nimb/ParticleAdditive",
                             "Nimb/Sky",
                             "Nimb/SkyToFog",
                             "Nimb/Outline",
                             "Nimb/Bloom",
                             "Nimb/Blur",
                             "Nimb/Overlay",
                             "Nimb/PostTransparency"}) {
        Material material(name);
        for (const bool everything : {false, true}) {
            for (const char* keyword : {"NIMB_STREET_LIGHT", "NIMB_CLOUD_SHADOW", "NIMB_TEXTURE_FOG", "SPHERICAL",
                                        "ENABLE_GRAYSCALE", "MULTIPLY_COLOR", "ALPHA", "USE_MATERIAL_SHA"}) {
                if (everything) material.Keywords.Enable(keyword);
            }
            for (int pass = 0; pass < static_cast<int>(material.Shader->Passes().size()); ++pass) {
                Graphics::DrawNow(Mesh::Cube(), material, Matrix4x4::Identity, 0, pass);
            }
        }
    }
    EXPECT_THAT(log, ElementsAre());
}

}
}
