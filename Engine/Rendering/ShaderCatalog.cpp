/*
 * Builds the list of all shaders that the engine knows by name, each with its queue and passes.
 * Small helpers make a pass from a file and its defines, or take one and change a part of its
 * fixed state. The catalog's constructor combines these into families of shaders, and Find, All
 * and Error read from the result. Nothing is compiled here: a pass names its file and switches,
 * and the list stays the same once it is built.
 */
#include <algorithm>

#include "Engine/Rendering/Shader.h"

namespace Nimb::Engine {

namespace {

using Defines = std::vector<std::string>;

// Works on a copy, so one list of defines can serve several variants.
Defines With(Defines defines, const char* define) {
    defines.emplace_back(define);
    return defines;
}

// Keeps the defaults of a pass: no blending, depth tested and written, back faces left out.
ShaderPass Opaque(const char* file, Defines defines = {}) { return {file, std::move(defines)}; }

ShaderPass Blended(const char* file, Defines defines = {}, BlendMode blend = BlendMode::Alpha) {
    ShaderPass pass{file, std::move(defines)};
    pass.Blend = blend;
    // Still tested against depth, so opaque things in front hide it, but it does not hide what is
    // drawn behind it later.
    pass.DepthWrite = DepthWrite::Off;
    return pass;
}

// This and the helpers that take a pass below each set a different field, so they can be nested in
// any order.
ShaderPass TwoSided(ShaderPass pass) {
    pass.Culling = FaceCulling::Off;
    return pass;
}

// Fills the target whatever stands there.
ShaderPass Fullscreen(const char* file, Defines defines = {}, BlendMode blend = BlendMode::Off) {
    // Taken from the blended form for its lack of depth writing, even where blending is off. Later
    // draws are thus not hidden by it.
    ShaderPass pass = Blended(file, std::move(defines), blend);
    pass.DepthTest = DepthTest::Always;
    return pass;
}

ShaderPass WithStencil(ShaderPass pass, StencilUse use) {
    pass.Stencil = use;
    return pass;
}

ShaderPass AboveAll(ShaderPass pass) {
    pass.DepthTest = DepthTest::Always;
    return pass;
}

// Comes after all else that is opaque, so that there is something behind when it turns transparent.
ShaderPass PostTransparent(ShaderPass pass) {
    pass.Output = ColorOutput::SecondIfPresent;
    return pass;
}
// Goes before the geometry at 2000, which can then cover it.
constexpr int BackgroundQueue = 1000;
// Past ordinary geometry at 2000, yet within the opaque range that ends at 2500.
constexpr int PostTransparentQueue = 2490;
// Between the last opaque queue, 2500, and the transparent one, 3000.
constexpr int HandleQueue = 2550;

// Owns each shader by its own pointer, so the addresses that Find gives out stay valid while the
// list grows.
class Catalog {
public:
    Catalog() {
        AddSurfaces("Nimb/NimbPalette", {"PALETTE"});
        AddSurfaces("Nimb/NimbTofu", {"TOFU"});
        AddSurfaces("Nimb/TextureAtlas", {"ATLAS"});
        AddSurfaces("Nimb/TextureOnly", {});
        Add("Nimb/NimbWater", GeometryQueue, {Opaque("Surface.glsl", {"PALETTE", "WATER"})});
        Add("Nimb/NimbWaterGlobe", GeometryQueue, {Opaque("Surface.glsl", {"PALETTE", "WATER", "GLOBE"})});
        AddStencilForms();
        AddPipos();
        AddFlat();
        AddEffects();
        // The same pass as "Nimb/TextureOnly", under a second name.
        Add("Standard", GeometryQueue, {Opaque("Surface.glsl")});
    }

    Shader* Find(std::string_view name) const {
        // Names must match exactly, and the first one added wins if two are the same.
        const auto found = std::ranges::find(_shaders, name, [](const auto& shader) { return shader->Name; });
        return found == _shaders.end() ? nullptr : found->get();
    }

    const std::vector<Owned<Shader>>& Shaders() const { return _shaders; }

private:
    void Add(std::string name, int queue, std::vector<ShaderPass> passes) {
        _shaders.push_back(MakeOwned<Shader>(std::move(name), queue, std::move(passes)));
    }

    // Makes seven shaders from one set of defines. "Nimb/NimbTofu" with TOFU also yields
    // "Nimb/NimbTofuFade" with TOFU and FADE, so the suffixes are part of the names that Find
    // expects.
    void AddSurfaces(const std::string& name, const Defines& defines) {
        const char* file = "Surface.glsl";
        Add(name, GeometryQueue, {Opaque(file, defines)});
        Add(name + "Transparent", TransparentQueue, {Blended(file, defines)});
        // Writes depth, so that a building that has turned transparent does not show its own back.
        ShaderPass effect = Blended(file, With(defines, "EFFECT"));
        effect.DepthWrite = DepthWrite::On;
        Add(name + "Effect", TransparentQueue, {effect});
        // Opaque for the fixed state: it writes depth and does not blend, so whatever FADE does
        // happens in the program.
        Add(name + "Fade", GeometryQueue, {Opaque(file, With(defines, "FADE"))});
        Add(name + "PostTransparent", PostTransparentQueue, {PostTransparent(Opaque(file, defines))});
        Add(name + "Globe", GeometryQueue, {Opaque(file, With(defines, "GLOBE"))});
        Add(name + "GlobeTransparent", TransparentQueue, {Blended(file, With(defines, "GLOBE"))});
    }

    void AddStencilForms() {
        const Defines palette = {"PALETTE"};
        Add("Nimb/NimbPaletteStencilReplace", GeometryQueue,
            {WithStencil(Opaque("Surface.glsl", palette), StencilUse::Replace)});
        // Unlike the "Effect" form of the same surface, this one leaves depth unwritten.
        Add("Nimb/NimbPaletteEffectStencilReplace", TransparentQueue,
            {WithStencil(Blended("Surface.glsl", {"PALETTE", "EFFECT"}), StencilUse::Replace)});
        // Among buildings that are blended as a whole, which would lie over it otherwise.
        ShaderPass held = PostTransparent(Blended("Surface.glsl", {"PALETTE", "EFFECT"}));
        held.DepthWrite = DepthWrite::On;
        Add("Nimb/NimbPaletteHeld", TransparentQueue, {held});
        // Ignores the depth that is there but writes its own. Its later queue keeps opaque
        // surfaces from being drawn over it.
        Add("Nimb/NimbPaletteIgnoreZTest", HandleQueue, {AboveAll(Opaque("Surface.glsl", palette))});
        // Marks the stencil without writing depth, so surfaces behind the mask can still be drawn.
        Add("Nimb/StencilMask", GeometryQueue, {WithStencil(Blended("Stencil.glsl"), StencilUse::Replace)});
        // Above tiles that lie on the ground, which are transparent.
        Add("Nimb/WaterStencil", TransparentQueue + 1,
            {WithStencil(Blended("Stencil.glsl", {"CRESTS"}), StencilUse::Replace)});
        // Neither depth nor facing can keep it from clearing. It shares queue 2000 with the mask,
        // so the queue alone does not decide which of them goes first.
        Add("Nimb/StencilClear", GeometryQueue,
            {AboveAll(WithStencil(TwoSided(Blended("Stencil.glsl", {"WHOLE_TARGET"})), StencilUse::Clear))});
    }

    void AddPipos() {
        // Each of the four kinds gets an opaque, a transparent and a fading form, twelve shaders
        // in all.
        for (const auto& [name, defines] : {std::pair<std::string, Defines>{"Nimb/PipoTexture", {"CLOTHES"}},
                                            {"Nimb/PipoPalette", {}},
                                            {"Nimb/PipoOutfit", {"OUTFIT"}},
                                            {"Nimb/PipoStreet", {"STREET"}}}) {
            Add(name, GeometryQueue, {Opaque("Pipo.glsl", defines)});
            Add(name + "Transparent", TransparentQueue, {Blended("Pipo.glsl", defines)});
            Add(name + "Fade", GeometryQueue, {Opaque("Pipo.glsl", With(defines, "FADE"))});
        }
    }

    void AddFlat() {
        Add("Nimb/Flat", GeometryQueue, {Opaque("Flat.glsl")});
        Add("Nimb/FlatTransparent", TransparentQueue, {Blended("Flat.glsl")});
        Add("Nimb/FlatAtlasTransparent", TransparentQueue, {Blended("Flat.glsl", {"ATLAS"})});
        Add("Nimb/CloudTransparent", TransparentQueue, {Blended("Flat.glsl", {"ATLAS", "CLOUD"})});
        Add("Nimb/FlatGlobeTransparent", TransparentQueue, {Blended("Flat.glsl", {"GLOBE"})});
        // Seen from both sides, so a mirrored or turned sprite does not vanish.
        Add("Nimb/Sprite", TransparentQueue, {TwoSided(Blended("Flat.glsl", {"ATLAS"}))});
        Add("Nimb/Picture", TransparentQueue, {AboveAll(TwoSided(Blended("Picture.glsl")))});
        // Words that are painted on something in the world, which hides them from behind.
        Add("Nimb/PaintedWords", TransparentQueue, {Blended("Interface.glsl")});
        Add("Nimb/Particle", TransparentQueue, {TwoSided(Blended("Flat.glsl", {"ATLAS"}))});
        // Adds to the colour behind it and covers nothing.
        Add("Nimb/ParticleAdditive", TransparentQueue,
            {TwoSided(Blended("Flat.glsl", {"LIGHT"}, BlendMode::Additive))});
        // Differs from the additive particle by skipping the depth test, so surfaces in front do
        // not cut it off.
        Add("Nimb/StreetLight", TransparentQueue,
            {AboveAll(TwoSided(Blended("Flat.glsl", {"LIGHT"}, BlendMode::Additive)))});
    }

    void AddEffects() {
        Add("Hidden/Copy", GeometryQueue, {Fullscreen("Copy.glsl")});
        Add("Hidden/InternalErrorShader", GeometryQueue, {TwoSided(Opaque("Error.glsl"))});
        Add("Nimb/Sky", GeometryQueue, {Fullscreen("Sky.glsl")});
        // Blended, so what the target held before can show through.
        Add("Nimb/Background", BackgroundQueue, {Fullscreen("Background.glsl", {}, BlendMode::Alpha)});
        Add("Nimb/SkyToFog", GeometryQueue, {Fullscreen("SkyToFog.glsl")});
        // A pass is numbered by its place here. Pass 0 draws shapes from both sides and through
        // whatever hides them, pass 1 fills the target.
        Add("Nimb/Outline", GeometryQueue,
            {AboveAll(TwoSided(Opaque("Outline.glsl", {"MASK"}))), Fullscreen("Outline.glsl")});
        // Pass 0 has BRIGHT, pass 1 has SPREAD and pass 2 has no define. Another order would
        // change which program a number means.
        Add("Nimb/Bloom", GeometryQueue,
            {Fullscreen("Bloom.glsl", {"BRIGHT"}), Fullscreen("Bloom.glsl", {"SPREAD"}), Fullscreen("Bloom.glsl")});
        Add("Nimb/Blur", GeometryQueue, {Fullscreen("Blur.glsl")});
        Add("Nimb/Overlay", GeometryQueue, {Fullscreen("Overlay.glsl")});
        // Blended over the frame and not copied, so the picture below remains where this is
        // transparent.
        Add("Nimb/PostTransparency", GeometryQueue, {Fullscreen("Transparency.glsl", {}, BlendMode::Alpha)});
    }

    std::vector<Owned<Shader>> _shaders;
};

// Built by the first call, so static objects elsewhere can look up shaders whatever the order in
// which they are initialised.
const Catalog& TheCatalog() {
    static const Catalog catalog;
    return catalog;
}

}

Shader* Shader::Find(std::string_view name) { return TheCatalog().Find(name); }

std::vector<const Shader*> Shader::All() {
    std::vector<const Shader*> shaders;
    for (const auto& shader : TheCatalog().Shaders()) shaders.push_back(shader.get());
    return shaders;
}

// Dereferenced without a check, so the constructor must keep adding a shader of exactly this name.
Shader& Shader::Error() { return *Find("Hidden/InternalErrorShader"); }

}
