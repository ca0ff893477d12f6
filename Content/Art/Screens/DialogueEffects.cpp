/*
 * Registers the templates through which a dialogue draws a character with an effect, along with
 * their materials and the catalog that finds a template by the effect's key. It also makes the
 * quad that carries a portrait's picture into such a rendering.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/DialoguePictures.h"
#include "Content/Art/Screens/Screens.h"
#include "Engine/Objects/Layers.h"

// How stories show those who are not quite there.
namespace Nimb::Content {

namespace {

// Wide enough for all that a character does. The fill colour covers as much of it as its alpha says.
void AddEffect(ScreenFolder& screens, std::string_view name, std::string_view fill, std::string_view tint) {
    // The same name goes to the material and to the behaviour that draws with it, so the two can't
    // drift apart.
    const std::string material = fmt::format("DialogueEffect{}Fill", name);
    screens.Art.AddMaterial({material}, "Nimb/Picture", fmt::format(R"({{"_FillColor":"{}"}})", fill));
    screens.Add(fmt::format("DialogueEffect{}", name),
                ScreenPart("")
                    .At({0.5f, 0}, {}, {900, 1080})
                    .With("RawImage", fmt::format(R"({{"Color":"{}","RaycastTarget":false}})", tint))
                    // First it moves, then it draws.
                    .With("CharacterImageEffect", "{}")
                    .With("RenderIntoImageBehaviour", fmt::format(R"({{"_imageMaterial":"{}"}})", material)));
}

const RegisterScreens dialogueEffects([](ScreenFolder& screens) {
    AddEffect(screens, "Silhouette", "#24304AFF", "#FFFFFFFF");
    // Alpha 90 is 144 of 255, so the fill covers about 56 percent, and C8 lets the whole image
    // show through a little.
    AddEffect(screens, "Hologram", "#7FD8FF90", "#FFFFFFC8");
    AddEffect(screens, "Plain", "#00000000", "#FFFFFFFF");
    // Keys and values are matched by position. Plain has no key and serves as the fallback.
    screens.Art.AddSettings({"DialogueImageEffectCatalog"}, "DialogueImageEffectCatalog",
                            R"({"Fallback":"DialogueEffectPlain","Effects":{"keyData":["Silhouette","Hologram"],
"valueData":["DialogueEffectSilhouette","DialogueEffectHologram"]}})");
    screens.Art.AddMaterial({"PortraitPicture"}, "Nimb/Picture", "{}");
});

}

ScreenPart DialoguePictures::PictureForEffects() {
    // One unit in size, as the mesh is a unit quad. Its material is registered above under the
    // same name.
    return ScreenPart("Picture")
        .At({0.5f, 0.5f}, {}, {1, 1})
        .Hidden()
        .OnLayer(RenderTextureLayer)
        .With("MeshFilter", R"({"mesh":"Quad"})")
        .With("MeshRenderer", R"({"materials":["PortraitPicture"],"shadowCasting":"Off"})");
}

}
