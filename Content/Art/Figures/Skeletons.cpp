/*
 * Writes the meshes of the residents and the templates that hang them together as JSON. A puppet
 * has body and limbs as separate children, so that clips can move them, while a walker is one mesh
 * that hops. Both get empty children where parts can hang, and a skeleton component whose fields
 * hold the paths to them. Photo booths are puppets with a camera and perhaps a scenery, so
 * whatever changes in the puppet changes there too.
 */
#include <fmt/format.h>

#include <algorithm>

#include "Content/Art/Figures/Figures.h"

namespace Nimb::Content {

namespace {

// Makes one entry of a list of children, keyed by its path and ending with a comma that the caller
// cuts from the last one. The turn is around Z only. Without a mesh it is just a place.
std::string Child(std::string_view path, Vector3 position, float turn, std::string_view mesh) {
    std::string json = fmt::format(R"("{}":{{"position":[{},{},{}],"rotation":[0,0,{}])", path, position.x, position.y,
                                   position.z, turn);
    if (!mesh.empty()) json += fmt::format(R"(,"components":{{{}}})", DescribeMesh(mesh, "PipoTexture"));
    return json + "},";
}

// Hands go with the arms, all else with the body.
struct Hanging {
    std::string Path;
    Vector3 Position;
};
// The table of places counts from the whole body, but a hand must count from its arm to follow it.
// Turned by -28 degrees, the offset from the left pivot at (-0.55, 1.75) ends near (-0.97, 0.96),
// close to the table's (-0.95, 0.95).
Hanging WhereItHangs(const FigurePlace& place) {
    const std::string_view name = place.Name;
    if (!name.starts_with("Hand")) return {"Puppet/Body/" + std::string(name), place.Position};
    // The last letter picks the arm: "HandL" hangs at "Puppet/ArmL/HandL".
    return {fmt::format("Puppet/Arm{}/{}", name.back(), name), {0, -0.9f, 0.1f}};
}

// Where effects appear. What hangs there goes with them, so that nothing else may.
constexpr FigurePlace effectPlaces[] = {{"VfxRoot", {}},
                                        {"VfxExtern", {}},
                                        {"Puppet/VfxTop", {0, 3.9f, 0}},
                                        {"Puppet/Body/VfxMouth", {0, 2.4f, 0.9f}},
                                        {"Puppet/Body/VfxFace", {0, 2.68f, 0.95f}},
                                        {"Puppet/Body/VfxBreast", {0, 1.5f, 0.6f}},
                                        {"Puppet/Body/VfxWaist", {0, 0.85f, 0}},
                                        {"Puppet/ArmL/VfxHand", {0, -0.9f, 0.1f}},
                                        {"Puppet/ArmR/VfxHand", {0, -0.9f, 0.1f}}};
// Repeats the paths of effectPlaces, so change both together. The comma at the end is needed,
// since DescribePuppet puts more fields behind it.
constexpr std::string_view effectFields =
    R"("VfxRoots":["VfxRoot","Puppet/VfxTop"],"VfxExtern":"VfxExtern","VfxMouth":["Puppet/Body/VfxMouth"],
"VfxFaces":["Puppet/Body/VfxFace"],"VfxBreast":"Puppet/Body/VfxBreast","VfxWaist":"Puppet/Body/VfxWaist",
"VfxHandL":"Puppet/ArmL/VfxHand","VfxHandR":"Puppet/ArmR/VfxHand",)";

// One who walks along a road: in one piece, since nobody sees the legs.
std::string DescribeWalker(std::string_view skeleton, std::string_view renderers, std::string_view texture) {
    std::string fields, children;
    for (const FigurePlace& place : FigurePlaces()) {
        // The other skeleton gets no fields for hands, though the children for them are there all
        // the same.
        const bool hasPlace = skeleton == "PipoBaseSkeleton" || !std::string_view(place.Name).starts_with("Hand");
        if (hasPlace) fields += fmt::format(R"("{0}":"{0}",)", place.Name);
        children += Child(place.Name, place.Position, 0, {});
    }
    // Only the children end their list here. The fields keep their comma, because the renderers
    // follow them.
    children.pop_back();
    return fmt::format(
        R"({{"components":{{"Animator":{{"Controller":"PipoWalk"}},"{}":{{{}{},"OriginalTextureMaterial":"{}","OriginalPaletteMaterial":"PipoPalette"}}}},
"children":{{"Body":{{"components":{{{}}}}},{}}}}})",
        skeleton, fields, renderers, texture, DescribeMesh("PipoBody", texture), children);
}

}

std::string DescribePuppet(std::string_view controller, std::string_view moreComponents,
                           std::string_view moreChildren) {
    // The body lies at the origin of the puppet, which is why places in the whole body hold for it
    // unchanged.
    std::string children = R"("Puppet":{},)" + std::string(moreChildren) + Child("Puppet/Body", {}, 0, "PipoTorso");
    // The mesh has the limb hanging straight, and its spread comes from the turn of the child. The
    // names match those under which WriteSkeletons stores the meshes.
    for (const FigureLimb& limb : FigureLimbs())
        children +=
            Child(fmt::format("Puppet/{}", limb.Name), limb.Pivot, limb.Spread, fmt::format("Pipo{}", limb.Name));
    std::string fields;
    for (const FigurePlace& place : FigurePlaces()) {
        const Hanging hanging = WhereItHangs(place);
        children += Child(hanging.Path, hanging.Position, 0, {});
        fields += fmt::format(R"("{}":"{}",)", place.Name, hanging.Path);
    }
    for (const FigurePlace& place : effectPlaces) children += Child(place.Name, place.Position, 0, {});
    children.pop_back();
    return fmt::format(
        R"({{"components":{{{}"Animator":{{"Controller":"{}"}},"PipoBaseSkeleton":{{{}"Animator":".","BodyRenderer":"Puppet/Body",
"TextureRenderers":["Puppet/Body","Puppet/LegL","Puppet/LegR","Puppet/ArmL","Puppet/ArmR"],
"OriginalTextureMaterial":"PipoTexture","OriginalPaletteMaterial":"PipoPalette"}},
"PipoVfxObjectSpawner":{{"_skeleton":".","_animator":"."}}}},"children":{{{}}}}})",
        moreComponents, controller, fields + std::string(effectFields), children);
}

namespace {

// Filled by position, so the order of the fields matters. The scenery comes last because it may be
// left out.
struct Photo {
    std::string_view Background;
    // In pixels.
    int Size;
    // How high the camera stands, and how much it sees.
    float Height, Angle;
    // A mesh behind the Pipo.
    std::string_view Scenery = {};
};

// Only sees what stands in it, with the sun before its face.
std::string DescribePhotoBooth(const Photo& photo) {
    // Either empty or ending with a comma, as DescribePuppet expects of further children.
    const std::string scenery = photo.Scenery.empty() ? ""
                                                      : fmt::format(R"("Scenery":{{"components":{{{}}}}},)",
                                                                    DescribeMesh(photo.Scenery, "PipoPalette"));
    // The camera stands 8 in front of the figure and is turned by 180 degrees, so it looks into
    // the face, which points to +Z.
    return DescribePuppet("PipoMoves",
                          fmt::format(R"("PipoPhotoBooth":{{"_camera":"Camera","_pipo":".","_size":{},
"_dayNightModelProvider":"DayNightModelProvider","_dayNightModelPostProcessor":"."}},
"RotateSunPostProcessor":{{"_deltaTilt":-24,"_deltaSpin":-32}},)",
                                      photo.Size),
                          fmt::format(R"("Camera":{{"position":[0,{},8],"rotation":[0,180,0],"components":{{"Camera":{{
"cullingMask":131072,"clearFlags":"SolidColor","backgroundColor":"{}","fieldOfView":{}}}}}}},)",
                                      photo.Height, photo.Background, photo.Angle) +
                              scenery);
}

// Hills with flowers below the sun.
void BuildMeadow(Model& model) {
    // Big flat balls of which only the tops show. The nearest has its middle at -8 and a height of
    // 8, so it ends at 0, level with the feet.
    model.Ball({3.4f, 5.4f, -9}, {0.9f, 0.9f, 0.2f}, 0xFFDF7E, 3, 0)
        .Ball({-5, -6.2f, -7}, {8, 8, 1.5f}, 0x8CC063, 4, 0)
        .Ball({5, -6.8f, -5.5f}, {8, 8, 1.5f}, 0x9FD075, 4, 0)
        .Ball({0, -8, -3}, {12, 8, 1.5f}, 0x7DB455, 4, 0);
    constexpr Ink petals[] = {0xF27C8A, 0xFFD257, Inks::White, 0xB58BE0};
    for (int i = 0; i < 14; ++i) {
        // The flowers go from -3.6 to 3.55. The drop follows the curve of the nearest hill: at 3.6
        // from the middle it is 0.39, where the hill has sunk by about 0.37.
        const float x = -3.6f + static_cast<float>(i) * 0.55f, drop = x * x * 0.03f;
        // The remainder runs through 0, 2, 4, 1, 3, which scatters the flowers by up to 0.44 and
        // gives the same picture each time.
        const float height = -0.12f - drop - static_cast<float>(i * 7 % 5) * 0.11f;
        // Just in front of the nearest hill, whose front reaches -1.5.
        model.Ball({x, height, -1.4f}, {0.11f, 0.11f, 0.06f}, petals[i % 4], 2, 0);
    }
}

// The moon among stars.
void BuildStars(Model& model) {
    model.Ball({-2.9f, 5.2f, -9}, {1.1f, 1.1f, 0.2f}, 0xFFF3C4, 3, 0)
        .Ball({0, -8.2f, -3}, {12, 8, 1.5f}, 0x56689C, 4, 0);
    for (int i = 0; i < 40; ++i) {
        // Remainders instead of random numbers, so the sky is the same each time. They spread the
        // stars from -4.7 to at most 4.73 across and from 0 to at most 7 in height. Star 1, for
        // example, is at (-0.445, 5.3).
        const Vector3 place{static_cast<float>(i * 37 % 83) * 0.115f - 4.7f, static_cast<float>(i * 53 % 71) * 0.1f,
                            -8};
        const float size = i % 5 == 0 ? 0.09f : 0.045f;
        model.Ball(place, {size, size, 0.02f}, Inks::White, 1, 0);
    }
}

}

void WriteSkeletons(ArtFolder& art, Palette& palette, const std::string& bundle) {
    const auto addMesh = [&](const std::string& name, void (*build)(Model&), Vector3 pivot) {
        Model model(palette);
        build(model);
        // Has to come after the build, as it works on the vertices that are there. A limb needs
        // its pivot here, or arms and legs would take their colours from the wrong height.
        PutOnClothes(model, pivot);
        art.AddMesh({name, bundle}, model);
    };
    // Torso and whole body are built in the coordinates of the figure already, hence no pivot.
    addMesh("PipoTorso", &BuildFigureTorso, {});
    addMesh("PipoBody", &BuildFigureBody, {});
    for (const FigureLimb& limb : FigureLimbs()) addMesh(std::string("Pipo") + limb.Name, limb.Build, limb.Pivot);
    for (const char* name : {"PipoBase", "PipoBase_UI", "PipoBase_VillageInteractionObject"})
        art.AddTemplate({name, bundle}, DescribePuppet("PipoMoves"));
    art.AddTemplate(
        {"PipoVillager", bundle},
        DescribeWalker("PipoBaseSkeleton", R"("Animator":".","BodyRenderer":"Body","TextureRenderers":["Body"])",
                       "PipoTexture"));
    art.AddTemplate({"PipoStreetDetail", bundle},
                    DescribeWalker("PipoStreetDetailSkeleton", R"("BaseRenderers":["Body"])", "PipoStreetDetail"));
    // Fades together with the building that it stands in.
    art.AddTemplate({"PipoBase_PipoPlacementMode", bundle}, DescribePuppet("PipoMoves", R"("PipoMannequinFade":{
"FadePaletteMaterial":"PipoPaletteFade","FadeTextureMaterial":"PipoTextureFade","_pipoBaseSkeleton":"."},)"));
    // At a distance of 8, an angle of 22 shows about 1.55 up and down from the camera's height, so
    // from 1.2 to 4.3: head and chest. The 36 degrees below show about 2.6 each way, from -0.3 to
    // 4.9, and so the whole figure.
    art.AddTemplate({"PipoPhotoBooth", bundle}, DescribePhotoBooth({"#00000000", 256, 2.75f, 22}));
    // Greets from the edge of a screen.
    art.AddTemplate({"MasterFigure"}, DescribePhotoBooth({"#00000000", 640, 2.3f, 36}));
    // Unlike the parts of the body, sceneries keep their inks and are not projected onto the
    // clothes. The booth shows them with the palette's material.
    const auto addScenery = [&](const std::string& name, void (*build)(Model&)) {
        Model model(palette);
        build(model);
        art.AddMesh({name}, model);
    };
    addScenery("ProfileCardMeadow", &BuildMeadow);
    addScenery("ProfileCardStars", &BuildStars);
    // The backgrounds of profile cards.
    art.AddTemplate({"ProfileCard_Plain"}, DescribePhotoBooth({"#CDE9F5FF", 640, 2.3f, 36}));
    // The last entry is the name of the mesh stored above.
    art.AddTemplate({"ProfileCard_Meadow"}, DescribePhotoBooth({"#BFE6F7FF", 640, 2.3f, 36, "ProfileCardMeadow"}));
    art.AddTemplate({"ProfileCard_Stars"}, DescribePhotoBooth({"#3A4A78FF", 640, 2.3f, 36, "ProfileCardStars"}));
}

}
