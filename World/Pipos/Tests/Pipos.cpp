/*
 * Tests how Pipos are dressed, how they are built as villagers and how mannequins fade with a
 * building. The fixture sets up a skeleton with a cube for a body and bare pivots, and the tests
 * hang cube parts on it. Removal takes effect with the frames, so the tests run some before they
 * check that something is gone.
 */
#include "Engine/Rendering/Renderer.h"
#include "Framework/System/Tests/SystemTest.h"
#include "World/Pipos/PipoBaseSkeleton.h"
#include "World/Pipos/PipoMannequinFade.h"
#include "World/Pipos/VillagerSpawner.h"

namespace Nimb::Game {

class PiposTest : public SystemTest {
protected:
    // The body starts with cloth itself, not a copy, so a test can tell by the address whether the
    // skeleton has put its own material there.
    PiposTest() {
        skeleton.OriginalTextureMaterial = cloth;
        skeleton.OriginalPaletteMaterial = paint;
        auto& body = AddChild("Body").Owner().AddComponent<MeshRenderer>();
        body.Owner().AddComponent<MeshFilter>().SharedMesh = Mesh::Cube();
        body.SetSharedMaterial(&cloth);
        skeleton.BodyRenderer = body;
        skeleton.TextureRenderers = {&body};
        for (auto* pivot : {&skeleton.Hair, &skeleton.Eye, &skeleton.Eyebrow, &skeleton.Mouth, &skeleton.Face,
                            &skeleton.Breast, &skeleton.Waist, &skeleton.HandL, &skeleton.HandR}) {
            *pivot = AddChild("Pivot");
        }
        // Only the hair pivot is raised, which lets the villager test see from the mesh bounds
        // that parts are baked at their pivots.
        skeleton.Hair->SetLocalPosition({0, 3, 0});
    }
    Transform& AddChild(const std::string& name) {
        return SceneObject::Create(name, &skeleton.GetTransform()).GetTransform();
    }
    static SceneObject& MakePart(Material& material) {
        SceneObject& part =
            Templates::Create("Part", {&ComponentClass::Of<MeshFilter>(), &ComponentClass::Of<MeshRenderer>()});
        part.GetComponent<MeshFilter>()->SharedMesh = Mesh::Cube();
        part.GetComponent<MeshRenderer>()->SetSharedMaterial(&material);
        return part;
    }
    // Null when no renderer hangs below the pivot, which the tests read as nothing being worn
    // there.
    static Material* ShownAt(const Handle<Transform>& pivot) {
        const auto* renderer = pivot->Owner().GetComponentInChildren<MeshRenderer>();
        return renderer ? renderer->SharedMaterial() : nullptr;
    }

    Material cloth{"Nimb/PipoTexture"};
    Material paint{"Nimb/PipoPalette"};
    // Has a shader that neither of the two Pipo materials has, so a part in gold finds no
    // counterpart in the set.
    Material gold{"Standard"};
    PipoBaseSkeleton& skeleton = SceneObject::Create<PipoBaseSkeleton>("Pipo");
};

TEST_F(PiposTest, PartsTakeTheMaterialsOfWhoWearsThem) {
    PipoAppearanceAsset looks;
    looks.SkinColor.Skin = {};
    looks.Hair = MakePart(paint);
    looks.FaceAcc = MakePart(gold);
    skeleton.ApplyAppearance(looks);
    EXPECT_EQ(skeleton.MaterialSet().PaletteMaterial(), ShownAt(skeleton.Hair));
    EXPECT_EQ(skeleton.MaterialSet().TextureMaterial(), skeleton.BodyRenderer->SharedMaterial());
    EXPECT_NE(&cloth, skeleton.BodyRenderer->SharedMaterial());
    // A handle turns false once its object is destroyed, so the check after Clear can prove that
    // this copy went too.
    const Handle<Material> ownGold = ShownAt(skeleton.Face);
    EXPECT_NE(&gold, ownGold.Get());

    // What new looks lack stays on until it is taken off.
    skeleton.ApplyAppearance({});
    EXPECT_TRUE(ShownAt(skeleton.Hair));
    skeleton.Clear();
    Frames(1);
    EXPECT_FALSE(ShownAt(skeleton.Hair));
    EXPECT_FALSE(ownGold);
    EXPECT_TRUE(skeleton.PaletteRenderers.empty());
    // No template means no part: the call returns null instead of throwing.
    EXPECT_EQ(nullptr, skeleton.AttachPart(nullptr, PipoPartType::HeadHair));
    EXPECT_THROW(skeleton.GetPartTransform(PipoPartType::DressTop), ArgumentOutOfRangeException);
}

// Hair is plain and gets baked, while the face part carries a component with the marker interface
// and must stay an object of its own.
TEST_F(PiposTest, VillagersAreTwoMeshesAndWhatMovesByItself) {
    struct Propeller : Component, IRealtimeActivePipoPart {};
    PipoAppearanceAsset looks;
    looks.Hair = MakePart(paint);
    looks.FaceAcc = MakePart(paint);
    looks.FaceAcc->AddComponent<Propeller>();
    SceneObject& villager = VillagerSpawner::Instantiate(skeleton, looks);
    // The baked parts, the body and the one live part.
    EXPECT_EQ(3, villager.GetTransform().ChildCount());
    const auto [parts, body] = VillagerSpawner::Parse(villager);
    // A cube has 6 faces with 4 vertices each, so 24 means that the hair alone was baked; with the
    // face part it would be 48.
    EXPECT_EQ(24, parts->GetComponent<MeshFilter>()->SharedMesh->VertexCount());
    EXPECT_NEAR(3, parts->GetComponent<MeshFilter>()->SharedMesh->Bounds.Center.y, 1e-4f);
    EXPECT_EQ(&Mesh::Cube(), body->GetComponent<MeshFilter>()->SharedMesh.Get());

    // Both belong to the villager. The handles watch whether they are destroyed together with it.
    const Handle<Material> material = parts->SharedMaterial();
    const Handle<Mesh> mesh = parts->GetComponent<MeshFilter>()->SharedMesh;
    Destroy(&villager);
    Frames(2);
    EXPECT_FALSE(material || mesh);
}

TEST_F(PiposTest, MannequinsFadeWithTheirBuilding) {
    struct Building : Component, IPipoFadeOwner {
        void RegisterPipoFade(PipoMannequinFade& fade) override { registered = fade; }
        std::optional<Vector3> BottomCenter() const override { return center; }
        Handle<PipoMannequinFade> registered;
        std::optional<Vector3> center;
    };
    Building& building = SceneObject::Create<Building>("Building");
    skeleton.GetTransform().SetParent(&building.GetTransform());
    // The names by which the JSON below refers to these objects.
    objects = {{"Pipo", &skeleton}, {"Cloth", &cloth}, {"Paint", &paint}};
    PipoMannequinFade& fade = Make<PipoMannequinFade>(
        R"({"FadePaletteMaterial": "Paint", "FadeTextureMaterial": "Cloth", "_pipoBaseSkeleton": "Pipo"})");
    fade.GetTransform().SetParent(&building.GetTransform());
    Frames(2);
    fade.SetAppearance({});
    Frames(2);
    // Having looks is not enough: as long as the building knows no bottom centre, the fade does
    // not register with it.
    EXPECT_FALSE(building.registered);
    building.center = Vector3{1, 2, 3};
    Frames(2);
    EXPECT_EQ(&fade, building.registered.Get());

    skeleton.Initialize();
    const Material* own = skeleton.BodyRenderer->SharedMaterial();
    fade.UpdateRendererByFade(true);
    EXPECT_NE(own, skeleton.BodyRenderer->SharedMaterial());
    // The centre set above, with 1 as the fourth component.
    EXPECT_EQ((Vector4{1, 2, 3, 1}), skeleton.BodyRenderer->Properties().GetVector("_SegmentCenter"));
    // Its materials go with it, so the Pipo must not show them any longer.
    Destroy(&fade.Owner());
    Frames(2);
    EXPECT_EQ(own, skeleton.BodyRenderer->SharedMaterial());
}

}
