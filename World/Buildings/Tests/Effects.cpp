/*
 * Checks that effects on a building work on materials of their own and leave the shared ones as
 * they were. A house gets three renderers with two materials, and the tests switch the effect on
 * and off around the moment when the house learns of these renderers.
 */
#include "World/Buildings/Tests/SegmentTest.h"

namespace Nimb::Game {

// Two walls with the colours of the palette, and two windows that share a picture.
class SegmentEffects : public SegmentTest {
protected:
    MeshRenderer& Add(Material& material) {
        auto& renderer = SceneObject::Create<MeshRenderer>("Part", &house.GetTransform());
        renderer.SetSharedMaterial(&material);
        return renderer;
    }
    // Tells the house which renderers it has, as happens whenever its look is built anew.
    void Show() {
        Transform& root = house.GetTransform();
        house.ResetAndReapplyEffect({&wall, &window, &otherWindow}, root, root);
    }

    Material picture{"Nimb/TextureOnly"};
    SegmentSceneObject& house = Build(House());
    MeshRenderer &wall = Add(palette), &window = Add(picture), &otherWindow = Add(picture);
};

TEST_F(SegmentEffects, ChangeNothingForGood) {
    Show();
    house.EnableEffect();
    // The palette is shared with other buildings, so the wall must have another material while the
    // effect lasts.
    EXPECT_NE(&palette, wall.SharedMaterial());
    EXPECT_EQ("Nimb/TextureOnlyEffect", window.SharedMaterial()->Shader->Name);
    // Renderers with the same source also share the material of the effect.
    EXPECT_EQ(window.SharedMaterial(), otherWindow.SharedMaterial());
    house.SetStructureAlpha(0.25f);
    EXPECT_EQ(0.25f, wall.SharedMaterial()->GetFloat("_Transparency"));
    // The same alpha goes to a property of another name, depending on the shader.
    EXPECT_EQ(0.25f, window.SharedMaterial()->GetFloat("_AlphaAnimation"));
    house.DisableEffect();
    EXPECT_EQ(&palette, wall.SharedMaterial());
    EXPECT_EQ(&picture, window.SharedMaterial());
    EXPECT_EQ("Nimb/TextureOnly", picture.Shader->Name);
}

TEST_F(SegmentEffects, ReachRenderersThatComeLater) {
    // No renderer is known yet, so the house has to remember both the effect and the alpha.
    house.EnableEffect();
    house.SetStructureAlpha(0.25f);
    Show();
    EXPECT_EQ("Nimb/TextureOnlyEffect", window.SharedMaterial()->Shader->Name);
    EXPECT_EQ(0.25f, wall.SharedMaterial()->GetFloat("_Transparency"));
    // Showing again while the effect is on must not take the effect materials for the originals.
    // Otherwise the picture would not come back below.
    Show();
    house.DisableEffect();
    EXPECT_EQ(&picture, window.SharedMaterial());
}

TEST_F(SegmentEffects, FadeToWhereTheyAreTold) {
    Show();
    house.EnableEffect();
    house.DOStructureAlpha(0.5f, 0.3f);
    Frames(1);
    const float onItsWay = wall.SharedMaterial()->GetFloat("_Transparency");
    EXPECT_TRUE(onItsWay < 1 && onItsWay > 0.5f) << onItsWay;
    // Ending the fade early jumps to its target instead of staying on the way.
    house.KillStructureAlpha();
    EXPECT_EQ(0.5f, wall.SharedMaterial()->GetFloat("_Transparency"));
}

}
