/*
 * Keeps a texture material and a palette material together, so that one call colours a whole Pipo.
 * A set either owns copies made by Instantiate or borrows materials through WithoutInstantiate;
 * the Apply methods work the same on both. They are const because they change the materials and
 * not which ones the set holds. A default set has none, and applying anything to it is not
 * allowed.
 */
#include "World/Pipos/PipoMaterialSet.h"

namespace Nimb::Game {

namespace {

// Find compares these names exactly, so renaming a shader means changing them here too, or its
// parts would no longer share the Pipo's colours.
constexpr std::string_view textureShader = "Nimb/PipoTexture";
constexpr std::string_view paletteShader = "Nimb/PipoPalette";

}

// Each diffuse colour goes to the lit value and each luminance to the matching shadow. The lips
// come from the skin row, so they change with the skin.
void WriteColors(ShaderValues& values, const PipoSkinColorRow& skin, const PipoHairColorRow& hair) {
    values.SetColor("_SkinColor", skin.Skin.GetDiffuse());
    values.SetColor("_SkinShadow", skin.Skin.GetLuminance());
    values.SetColor("_LipColor", skin.Mouth.GetDiffuse());
    values.SetColor("_LipShadow", skin.Mouth.GetLuminance());
    values.SetColor("_HairColor", hair.GetDiffuse());
    values.SetColor("_HairShadow", hair.GetLuminance());
}

PipoMaterialSet PipoMaterialSet::Instantiate(const Material& textureMaterial, const Material& paletteMaterial) {
    auto texture = MakeOwned<Material>(textureMaterial);
    auto palette = MakeOwned<Material>(paletteMaterial);
    // The set must take its references before the owners are moved away, since both would be empty
    // afterwards. Moving an owner leaves the material where it is, so the references hold.
    PipoMaterialSet set = WithoutInstantiate(*texture, *palette);
    set._ownTextureMaterial = std::move(texture);
    set._ownPaletteMaterial = std::move(palette);
    return set;
}

// The owning members stay empty, so whoever made the materials must keep them alive longer than
// the set.
PipoMaterialSet PipoMaterialSet::WithoutInstantiate(Material& textureMaterial, Material& paletteMaterial) {
    PipoMaterialSet set;
    set._textureMaterial = textureMaterial;
    set._paletteMaterial = paletteMaterial;
    return set;
}

// Looks at the shader and not at the material, so any copy or variant with that shader matches.
// Null means that the material is not for this set.
Material* PipoMaterialSet::Find(const Material& shown) const {
    if (!shown.Shader) return nullptr;
    if (shown.Shader->Name == textureShader) return TextureMaterial();
    return shown.Shader->Name == paletteShader ? PaletteMaterial() : nullptr;
}

// Replaces both cloths: an appearance without a top clears the old one instead of keeping it.
void PipoMaterialSet::Apply(const PipoAppearanceAsset& appearance) const {
    ApplyColors(appearance.SkinColor, appearance.HairColor);
    ApplyTopTexture(appearance.Top.Get());
    ApplyBottomTexture(appearance.Bottom.Get());
}

void PipoMaterialSet::ApplyColors(const PipoSkinColorRow& skin, const PipoHairColorRow& hair) const {
    // The texture material takes what it knows.
    WriteColors(*_textureMaterial, skin, hair);
    WriteColors(*_paletteMaterial, skin, hair);
}

void PipoMaterialSet::ApplyTopTexture(Texture* texture) const { _textureMaterial->SetTexture("_Upper", texture); }
void PipoMaterialSet::ApplyBottomTexture(Texture* texture) const { _textureMaterial->SetTexture("_Lower", texture); }

// Written to both materials, or the overlay would cover the body and parts unevenly.
void PipoMaterialSet::ApplyOverlayColor(Color color) const {
    _textureMaterial->SetColor("_OverlayColor", color);
    _paletteMaterial->SetColor("_OverlayColor", color);
}

}
