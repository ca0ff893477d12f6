/*
 * Draws outlines by way of a mask. All enabled feeds are drawn in their colours into a temporary
 * texture, the mask feeds are drawn over them, and a last blit joins this texture with the source
 * picture. ApplyCommand records and runs this whenever its turn comes among the post process
 * steps.
 */
#include "World/Graphics/Outline/SSOutlineApplier.h"

#include "Engine/Objects/SceneObject.h"
#include "World/Graphics/Outline/SSOutlineFeed.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<SSOutlineApplier> registeredOutlineApplier;
const InternedText outlineMaskTexture("_renderTextureId");
const InternedText outlineColor("_OutlineColor");

enum OutlinePass { MaskPass, LinePass };

}

void SSOutlineApplier::OnAwake() {
    _material = MakeOwned<Material>("Nimb/Outline");
    _applier = Owner().GetOrAddComponent<PostProcessApplier>();
}

void SSOutlineApplier::OnDisable() {
    if (_applier) _applier->RemovePostprocess(*this);
}

RenderTexture* SSOutlineApplier::ApplyCommand(RenderTexture* source) {
    // Mask feeds alone have nothing to hide, so the source goes on as it is.
    if (SSOutlineFeed::Container().empty()) return source;
    RenderTexture* outlined = RenderTexture::GetTemporary(source->Description());
    // The list is used again each time; without this the earlier draws would be repeated.
    _commands.Clear();
    SetupCommandBuffer(_commands, *source, *outlined, *_material);
    _commands.Execute();
    // Only after the commands have run, as they read from the source.
    RenderTexture::ReleaseTemporary(source);
    return outlined;
}

void SSOutlineApplier::SetupCommandBuffer(DrawCommandList& commands, RenderTexture& source, RenderTexture& destination,
                                          const Material& material) {
    commands.GetTemporary(outlineMaskTexture, {source.Width(), source.Height()});
    commands.SetTarget(outlineMaskTexture);
    commands.ClearTarget(ClearColor);
    for (const SSOutlineFeed* feed : SSOutlineFeed::Container()) {
        commands.SetGlobalColor(outlineColor, feed->Color);
        feed->Draw(commands, material);
    }
    // Colour without alpha, which hides the lines around it.
    commands.SetGlobalColor(outlineColor, {1, 1, 1, 0});
    // After all feeds, so that these write over colours already in the mask.
    for (const SSOutlineMaskFeed* feed : SSOutlineMaskFeed::Container()) feed->Draw(commands, material);
    commands.SetGlobalTexture("_SecondaryTex", outlineMaskTexture);
    commands.Blit(source, destination, &material, LinePass);
    commands.ReleaseTemporary(outlineMaskTexture);
}

}
