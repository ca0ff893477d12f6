/*
 * Checks the effects attached to a Pipo and the storage of portraits. Small asset files are
 * written once for the suite and added to the catalog, from which each fixture loads its two
 * events. The tests start tasks and run frames until these complete, because loading and
 * destroying take effect over frames. The last test uses no effects and deals with picture files
 * alone.
 */
#include <fstream>

#include "Engine/Assets/Tests/ProgramArt.h"
#include "Engine/Objects/Templates.h"
#include "Framework/System/Tests/SystemTest.h"
#include "World/Pipos/PipoBaseSkeleton.h"
#include "World/StreetLife/Effects/PipoVfxObjectSpawner.h"
#include "World/StreetLife/Portraits/PipoPortraitIO.h"

namespace Nimb::Game {

// A Pipo with two hands and one eye.
class PipoEffects : public SystemTest {
protected:
    // Hides the function of the base class, which therefore has to be called by name, and first.
    static void SetUpTestSuite() {
        SystemTest::SetUpTestSuite();
        const auto art = folder / "Effects";
        std::filesystem::create_directories(art);
        // Each of these streams is a temporary that closes at the end of its statement, so the
        // files are complete when the folder is added.
        std::ofstream(art / "manifest.json") << R"({"assets": [
            {"address": "Spark", "type": "Template", "file": "Spark.prefab"},
            {"address": "Touch", "type": "PipoVfxEvent", "file": "Touch.asset"},
            {"address": "Look", "type": "PipoVfxEvent", "file": "Look.asset"}]})";
        std::ofstream(art / "Spark.prefab") << "{}";
        std::ofstream(art / "Touch.asset")
            << R"({"DataList": [{"_template": "Spark", "SpawnPosition": "HandR", "Category": "Aura"}]})";
        // The first entry fits the fixture. The second asks for the eye with index 1, while the
        // skeleton has just index 0, so spawning fails halfway.
        std::ofstream(art / "Look.asset") << R"({"DataList": [{"_template": "Spark", "SpawnPosition": "HandL"},
            {"_template": "Spark", "SpawnPosition": "Eye", "VfxIndex": 1}]})";
        AssetCatalog::Instance().AddFolder(art);
    }
    PipoEffects() {
        skeleton.VfxHandL = left;
        skeleton.VfxHandR = right;
        skeleton.VfxExtern = outside;
        skeleton.VfxEye = {eye};
        skeleton.OriginalPaletteMaterial = skeleton.OriginalTextureMaterial = material;
        // Under this name the JSON given to Make finds the skeleton.
        objects["skeleton"] = &skeleton;
    }
    Transform& Point(const char* name) { return SceneObject::Create(name, &skeleton.GetTransform()).GetTransform(); }

    Material material{"Nimb/PipoTexture"};
    // Declared before the points, which are created as its children.
    PipoBaseSkeleton& skeleton = SceneObject::Create<PipoBaseSkeleton>("Pipo");
    Transform &left = Point("Left"), &right = Point("Right"), &eye = Point("Eye"), &outside = Point("Outside");
    PipoVfxEvent& touch = *AssetCatalog::Instance().Load<PipoVfxEvent>("Touch");
    PipoVfxEvent& look = *AssetCatalog::Instance().Load<PipoVfxEvent>("Look");
};

TEST_F(PipoEffects, AppearAtTheirPointsAndGoWithTheAnimation) {
    auto& spawner = Make<PipoVfxObjectSpawner>(R"({"_skeleton": "skeleton"})");
    // Both tasks run at the same time, so the failure of one must not disturb the other.
    const Task<> spawned = spawner.SpawnVfxObject(&touch);
    const Task<> failed = spawner.SpawnVfxObject(&look);
    while (!spawned.IsCompleted() || !failed.IsCompleted()) Frames(1);
    EXPECT_NO_THROW(spawned.GetResult());
    EXPECT_EQ(1, right.ChildCount());
    // There is no second eye, but the hand came first.
    EXPECT_THROW(failed.GetResult(), IndexOutOfRangeException);
    EXPECT_EQ(1, left.ChildCount());
    // The failed event must not leave the spawner waiting forever.
    EXPECT_TRUE(spawner.WaitForLoadComplete().IsCompleted());
    spawner.DestroyVfxObject(&touch);
    Frames(1);
    EXPECT_EQ(0, right.ChildCount());
    // Also has to remove the hand effect that the failed event left behind.
    spawner.DestroyVfxObjectAll();
    Frames(1);
    EXPECT_EQ(0, left.ChildCount());
}

TEST_F(PipoEffects, ReplaceOthersOfTheirCategory) {
    auto& spawner = Make<PipoVfxObjectSpawner>(R"({"_skeleton": "skeleton"})");
    // Two names, but one event and so one category: the second effect is to replace the first.
    const Task<> first = spawner.SpawnExternVfx("first", touch), second = spawner.SpawnExternVfx("second", touch);
    while (!first.IsCompleted() || !second.IsCompleted()) Frames(1);
    // What was replaced goes at the end of its frame.
    Frames(1);
    EXPECT_EQ(1, outside.ChildCount());
    // The effect is a child of the outside point, yet has to follow the right hand that its event
    // names.
    right.SetPosition({1, 2, 3});
    Frames(1);
    EXPECT_EQ(Vector3(1, 2, 3), outside.GetChild(0).Position());
    // The first was already replaced, so removing it by name must not touch the second, which
    // plays the same event.
    spawner.DestroyExternVfx("first");
    EXPECT_TRUE(spawner.IsExternVfxSpawned(touch));
    spawner.DestroyExternVfx("second");
    EXPECT_FALSE(spawner.IsExternVfxSpawned(touch));
}

TEST_F(PipoEffects, ComeWithMovementsOfResidents) {
    AddProgramArt();
    auto& resident =
        *Templates::Instantiate(*AssetCatalog::Instance().Load<SceneObject>("PipoBase"), nullptr, container)
             .GetComponent<PipoBaseSkeleton>();
    resident.Initialize();
    // Whatever is still being read when the movement ends comes too late for it.
    auto& cheer = *AssetCatalog::Instance().Load<PipoVfxEvent>("PipoVfx_Cheer");
    // Loads the template ahead, so that the effect can appear while the movement still lasts.
    const auto effect = cheer.DataList.front().LoadTemplateAsync(cheer);
    while (!effect.IsCompleted()) Frames(1);
    const Transform& top = *resident.VfxRoots[1];
    resident.Animator->SetTrigger("Cheer");
    // The limit of 1000 frames lets the test fail instead of hanging when no effect comes.
    for (int frame = 0; frame < 1000 && top.ChildCount() == 0; ++frame) Frames(1);
    EXPECT_GT(top.ChildCount(), 0);
    resident.Animator->SetTrigger("Idle");
    for (int frame = 0; frame < 1000 && top.ChildCount() > 0; ++frame) Frames(1);
    EXPECT_EQ(0, top.ChildCount());
}

TEST_F(PipoEffects, LeaveWholePicturesOfThosePhotographed) {
    // Needs an empty store to begin with, which is why the test deletes its pictures at the end.
    EXPECT_TRUE(PipoPortraitIO::GetSavedPortraitList().empty());
    const Image picture(2, 2, {1, 2, 3, 255});
    // A negative key shows that the sign survives the way into the file name and back.
    const Task<> written = PipoPortraitIO::WriteAsync(-123, picture);
    while (!written.IsCompleted()) Frames(1);
    // A name without a number, an unfinished file and a number with a letter behind it: none of
    // them may be listed as a portrait.
    for (const char* other : {"abc.png", "7.png.part", "8x.png"}) {
        std::ofstream(PipoPortraitIO::PortraitPath() / other) << "half";
    }
    EXPECT_EQ(std::set{-123}, PipoPortraitIO::GetSavedPortraitList());
    const Task<Image> read = PipoPortraitIO::ReadAsync(-123);
    while (!read.IsCompleted()) Frames(1);
    EXPECT_EQ(picture, read.GetResult());
    PipoPortraitIO::DeleteAllSavedTextures();
}

}
