#include <fmt/format.h>

#include <algorithm>

#include "Content/Art/Figures/Figures.h"

namespace Nimb::Content {

namespace {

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
Hanging WhereItHangs(const FigurePlace& place) {
    const std::string_view name = place.Name;
    if (!name.starts_with("Hand")) return {"Puppet/Body/" + std::string(name), place.Position};
    return {fmt::format("Puppet/Arm{}/{}", name.back(), name), {0, -0.9f, 0.1f}};
}

// One who walks along a road: in one piece, since nobody sees the legs.
std::string DescribeWalker(std::string_view skeleton, std::string_view renderers, std::string_view texture) {
    std::string fields, children;
    for (const FigurePlace& place : FigurePlaces()) {
        const bool hasPlace = skeleton == "PipoBaseSkeleton" || !std::string_view(place.Name).starts_with("Hand");
        if (hasPlace) fields += fmt::format(R"("{0}":"{0}",)", place.Name);
        children += Child(place.Name, place.Position, 0, {});
    }
    children.pop_back();
    return fmt::format(
        R"({{"components":{{"Animator":{{"Controller":"PipoWalk"}},"{}":{{{}{},"OriginalTextureMaterial":"{}","OriginalPaletteMaterial":"PipoPalette"}}}},
"children":{{"Body":{{"components":{{{}}}}},{}}}}})",
        skeleton, fields, renderers, texture, DescribeMesh("PipoBody", texture), children);
}

}

std::string DescribePuppet(std::string_view controller, std::string_view moreComponents,
                           std::string_view moreChildren) {
    std::string children = R"("Puppet":{},)" + std::string(moreChildren) + Child("Puppet/Body", {}, 0, "PipoTorso");
    for (const FigureLimb& limb : FigureLimbs())
        children +=
            Child(fmt::format("Puppet/{}", limb.Name), limb.Pivot, limb.Spread, fmt::format("Pipo{}", limb.Name));
    std::string fields;
    for (const FigurePlace& place : FigurePlaces()) {
        const Hanging hanging = WhereItHangs(place);
        children += Child(hanging.Path, hanging.Position, 0, {});
        fields += fmt::format(R"("{}":"{}",)", place.Name, hanging.Path);
    }
    children.pop_back();
    return fmt::format(
        R"({{"components":{{{}"Animator":{{"Controller":"{}"}},"PipoBaseSkeleton":{{{}"Animator":".","BodyRenderer":"Puppet/Body",
"TextureRenderers":["Puppet/Body","Puppet/LegL","Puppet/LegR","Puppet/ArmL","Puppet/ArmR"],
"OriginalTextureMaterial":"PipoTexture","OriginalPaletteMaterial":"PipoPalette"}}}},"children":{{{}}}}})",
        moreComponents, controller, fields, children);
}

namespace {

struct Photo {
    std::string_view Background;
    // In pixels.
    int Size;
    // How high the camera stands, and how much it sees.
    float Height, Angle;
};

// Only sees what stands in it, with the sun before its face.
std::string DescribePhotoBooth(const Photo& photo) {
    return DescribePuppet("PipoMoves",
                          fmt::format(R"("PipoPhotoBooth":{{"_camera":"Camera","_pipo":".","_size":{},
"_dayNightModelProvider":"DayNightModelProvider","_dayNightModelPostProcessor":"."}},
"RotateSunPostProcessor":{{"_deltaTilt":-24,"_deltaSpin":-32}},)",
                                      photo.Size),
                          fmt::format(R"("Camera":{{"position":[0,{},8],"rotation":[0,180,0],"components":{{"Camera":{{
"cullingMask":131072,"clearFlags":"SolidColor","backgroundColor":"{}","fieldOfView":{}}}}}}},)",
                                      photo.Height, photo.Background, photo.Angle));
}

}

void WriteSkeletons(ArtFolder& art, Palette& palette, const std::string& bundle) {
    const auto addMesh = [&](const std::string& name, void (*build)(Model&), Vector3 pivot) {
        Model model(palette);
        build(model);
        PutOnClothes(model, pivot);
        art.AddMesh({name, bundle}, model);
    };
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
    art.AddTemplate({"PipoPhotoBooth", bundle}, DescribePhotoBooth({"#00000000", 256, 2.75f, 22}));
    // The backgrounds of profile cards.
    art.AddTemplate({"ProfileCard_Plain"}, DescribePhotoBooth({"#CDE9F5FF", 640, 2.3f, 36}));
    art.AddTemplate({"ProfileCard_Meadow"}, DescribePhotoBooth({"#BFE0A0FF", 640, 2.3f, 36}));
    art.AddTemplate({"ProfileCard_Stars"}, DescribePhotoBooth({"#3A4A78FF", 640, 2.3f, 36}));
}

}
