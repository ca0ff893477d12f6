#pragma once

#include "Engine/Rendering/Material.h"
#include "World/Pipos/PipoAppearanceAsset.h"

namespace Nimb::Game {

// The two materials of a Pipo: one for body and clothes, one for all that is painted in the colours of skin, lips and
// hair.
class PipoMaterialSet {
public:
    PipoMaterialSet() = default;
    // Copies, which belong to the set.
    static PipoMaterialSet Instantiate(const Material& textureMaterial, const Material& paletteMaterial);
    // These themselves.
    static PipoMaterialSet WithoutInstantiate(Material& textureMaterial, Material& paletteMaterial);

    Material* TextureMaterial() const { return _textureMaterial.Get(); }
    Material* PaletteMaterial() const { return _paletteMaterial.Get(); }
    // By the shader of what a renderer shows now. Null for any other shader.
    Material* Find(const Material& shown) const;

    void Apply(const PipoAppearanceAsset& appearance) const;
    void ApplyColors(const PipoSkinColorRow& skin, const PipoHairColorRow& hair) const;
    void ApplyTopTexture(Texture* texture) const;
    void ApplyBottomTexture(Texture* texture) const;
    void ApplyOverlayColor(Color color) const;
    void ClearOverlayColor() const { ApplyOverlayColor(Color::Clear); }

private:
    Owned<Material> _ownTextureMaterial;
    Owned<Material> _ownPaletteMaterial;
    Handle<Material> _textureMaterial;
    Handle<Material> _paletteMaterial;
};

// The colours as shaders take them, also for those that come without materials of their own.
void WriteColors(ShaderValues& values, const PipoSkinColorRow& skin, const PipoHairColorRow& hair);

}
