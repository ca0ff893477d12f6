/*
 * Checks which picture an image shows while requests finish late, out of order, with an error or
 * after their component is gone. The tests hold the CompletionSource of a request and so choose
 * the moment at which it ends. A frame has to pass after that before the outcome is looked at.
 * Sprites and textures are told apart by address, never by content.
 */
#include "Engine/Rendering/Texture.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Framework/Looks/Images/UIElementRawImageAsync.h"
#include "Framework/Looks/Tests/LooksTest.h"

namespace Nimb::Framework {

struct Images : LooksTest {
    // Has to be declared before the sprites, which are built from it.
    Texture2D texture{2, 2};
    Sprite placeholder{texture}, fallback{texture}, first{texture}, second{texture};
    Images() {
        objects["placeholder"] = &placeholder;
        objects["fallback"] = &fallback;
        objects["texture"] = &texture;
    }
};

TEST_F(Images, ShowTheSpriteThatWasAskedForLast) {
    auto& image = Add<UIImage>("image");
    auto& async = Make<UIElementImageAsync>(
        R"({"_image": "image", "_placeholder": "placeholder",
            "_fallbackSprite": "fallback"})");
    CompletionSource<Sprite*> early, late, failing;
    async.SetSpriteAsync(early.GetTask(), Placeholder::Shown);
    EXPECT_EQ(&placeholder, image.Sprite);
    async.SetSpriteAsync(late.GetTask(), Placeholder::Skipped);
    late.SetResult(&second);
    // The older request ends last, yet its sprite must not replace that of the newer one.
    early.SetResult(&first);
    Frames(1);
    EXPECT_EQ(&second, image.Sprite);

    const Task<> failed = async.SetSpriteAsync(failing.GetTask(), Placeholder::Shown);
    failing.SetException(std::make_exception_ptr(IoException("no such icon")));
    Frames(1);
    // The failure stays inside: the caller's task succeeds, the fallback is shown and the message
    // goes to the log.
    EXPECT_EQ(TaskStatus::Succeeded, failed.Status());
    EXPECT_EQ(&fallback, image.Sprite);
    EXPECT_THAT(TakeLog(), testing::HasSubstr("no such icon"));

    async.SetSprite(&first);
    async.SetCataloguedSpriteAsync("", Placeholder::Shown);
    EXPECT_EQ(&fallback, image.Sprite);

    CompletionSource<Sprite*> orphan;
    async.SetSpriteAsync(orphan.GetTask(), Placeholder::Shown);
    // A result that comes after the component is destroyed must not reach the image, which keeps
    // its placeholder.
    DestroyImmediate(&async);
    orphan.SetResult(&first);
    Frames(1);
    EXPECT_EQ(&placeholder, image.Sprite);
}

TEST_F(Images, AreNoWhiteSpotsWhileTheyAreOnTheirWay) {
    const auto& image = Add<UIImage>("image");
    CompletionSource<Sprite*> late;
    Make<UIElementImageAsync>(R"({"_image": "image"})").SetSpriteAsync(late.GetTask(), Placeholder::Shown);
    // Without a placeholder there is no sprite to draw, so the image is switched off until one
    // arrives.
    EXPECT_FALSE(image.IsEnabled());
    late.SetResult(&first);
    Frames(1);
    EXPECT_TRUE(image.IsEnabled());
}

// Without a fallback, a null sprite or a failed request switches the image off. A placeholder or
// the next sprite switches it on again.
TEST_F(Images, AreNoWhiteSpotsWhenTheyCannotBeHad) {
    const auto& image = Add<UIImage>("image");
    auto& async = Make<UIElementImageAsync>(R"({"_image": "image", "_placeholder": "placeholder"})");
    async.SetSprite(nullptr);
    EXPECT_FALSE(image.IsEnabled());
    CompletionSource<Sprite*> missing;
    async.SetSpriteAsync(missing.GetTask(), Placeholder::Shown);
    EXPECT_TRUE(image.IsEnabled());
    missing.SetException(std::make_exception_ptr(IoException("no such picture")));
    Frames(1);
    EXPECT_FALSE(image.IsEnabled());
    EXPECT_THAT(TakeLog(), testing::HasSubstr("no such picture"));
    async.SetSprite(&second);
    EXPECT_TRUE(image.IsEnabled());
}

TEST_F(Images, GiveManagedTexturesBack) {
    // Stands for a borrowed texture and counts its own destruction as the giving back. The counter
    // is held by reference and must outlive the shares.
    struct Share : ManagedTexture {
        Share(Engine::Texture& texture, int& given) : shown(texture), givenBack(given) {}
        ~Share() override { ++givenBack; }
        Engine::Texture* Texture() const override { return &shown; }
        Engine::Texture& shown;
        int& givenBack;
    };
    int givenBack = 0;
    const auto share = [&] { return std::make_unique<Share>(texture, givenBack); };
    auto& image = Add<RawImage>("image");
    auto& async = Make<UIElementRawImageAsync>(R"({"_image": "image"})");
    CompletionSource<std::unique_ptr<ManagedTexture>> cancelled, shown;
    async.SetTextureAsync(cancelled.GetTask());
    async.CancelSetTextureRequest();
    // Arrives after the cancellation, so it is never shown, but it still has to be given back: the
    // count goes to 1.
    cancelled.SetResult(share());
    Frames(1);
    EXPECT_EQ(nullptr, image.Texture);
    EXPECT_EQ(1, givenBack);

    async.SetTextureAsync(shown.GetTask());
    shown.SetResult(share());
    Frames(1);
    EXPECT_EQ(&texture, image.Texture);
    EXPECT_EQ(1, givenBack);
    // Taking the texture away gives back the share behind it, not just the reference in the image.
    async.SetTexture(nullptr);
    EXPECT_EQ(2, givenBack);

    async.SetTexture(share());
    CompletionSource<Texture*> failing;
    const Task<> failed = async.SetTextureAsync(failing.GetTask());
    failing.SetException(std::make_exception_ptr(IoException("no such picture")));
    Frames(1);
    // Unlike the sprite request above, this one hands its failure on to whoever looks at the task.
    EXPECT_THROW(failed.GetResult(), IoException);
    EXPECT_EQ(nullptr, image.Texture);
    DestroyImmediate(&async);
    // Three shares were made, one cancelled, one replaced and one followed by a failed request,
    // and none is given back twice.
    EXPECT_EQ(3, givenBack);
}

}
