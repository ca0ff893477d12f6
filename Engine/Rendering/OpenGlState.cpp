/*
 * Turns the settings of a pass, with a few numbers from the material, into OpenGL state before a
 * draw. State outlasts the draw that set it, so each capability is switched on or off every time.
 * Shadow draws override blending, depth offset and stencil use.
 */
#include "Engine/Rendering/OpenGlState.h"

#include <epoxy/gl.h>

#include "Engine/Rendering/Material.h"

namespace Nimb::Engine {

namespace {

void SetEnabled(GLenum capability, bool enabled) { enabled ? glEnable(capability) : glDisable(capability); }

void SetBlend(BlendMode mode) {
    SetEnabled(GL_BLEND, mode != BlendMode::Off);
    if (mode == BlendMode::Alpha) {
        // Alpha has its own factors so that it is not multiplied by itself: 0.5 drawn over 0
        // leaves 0.5, where GL_SRC_ALPHA would leave 0.25.
        glBlendFuncSeparate(GL_SRC_ALPHA, GL_ONE_MINUS_SRC_ALPHA, GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    } else if (mode == BlendMode::Premultiplied) {
        glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    } else if (mode == BlendMode::Additive) {
        glBlendFunc(GL_ONE, GL_ONE);
    }
}

// The numbers of "_StencilComp" in their order; zero switches the test off.
constexpr GLenum Comparisons[] = {GL_ALWAYS,  GL_NEVER,    GL_LESS,   GL_EQUAL, GL_LEQUAL,
                                  GL_GREATER, GL_NOTEQUAL, GL_GEQUAL, GL_ALWAYS};

// A missing value or one of another type counts as zero, and a float loses its fraction: 2.9 gives
// 2.
int NumberOf(const DrawCall& call, InternedText name) {
    const ShaderValue* value = call.Material->Find(name);
    if (!value) return 0;
    if (const auto* number = std::get_if<float>(value)) return static_cast<int>(*number);
    const auto* number = std::get_if<int>(value);
    return number ? *number : 0;
}

void SetStencil(const DrawCall& call, StencilUse use) {
    const int comparison = NumberOf(call, "_StencilComp");
    const bool isUsed = use != StencilUse::Compare || (comparison > 0 && comparison < 9);
    SetEnabled(GL_STENCIL_TEST, isUsed);
    if (!isUsed) return;
    const int bits = NumberOf(call, "_Stencil");
    const auto mask = static_cast<GLuint>(bits);
    if (use == StencilUse::Clear) {
        glStencilFunc(GL_ALWAYS, 0, 0xFF);
        glStencilMask(0xFF);
    } else {
        // The number is both reference and mask, so only its own bits are compared and written.
        // With "_Stencil" 4 and GL_EQUAL, a pixel passes if bit 2 is set, whatever the others
        // hold. Writing without a valid comparison falls back to GL_ALWAYS.
        glStencilFunc(Comparisons[comparison > 0 && comparison < 9 ? comparison : 0], bits, mask);
        glStencilMask(mask);
    }
    glStencilOp(GL_KEEP, GL_KEEP, use == StencilUse::Compare ? GL_KEEP : GL_REPLACE);
}

void SetDepthOffset(const DrawCall& call, bool isShadow) {
    // In the smallest steps that depth can tell apart, with room for what the numbers of corners are rounded by.
    constexpr float StepsPerLayer = 48;
    const int layer = isShadow ? 0 : NumberOf(call, "_GroundLayer");
    SetEnabled(GL_POLYGON_OFFSET_FILL, isShadow || layer != 0);
    // Pushes the stored depth back, so that lit faces do not shade themselves.
    if (isShadow) glPolygonOffset(1.5f, 2);
    // Negative units bring the surface nearer to the viewer: layer 2 gives -96, which wins over
    // layer 1 with -48.
    if (layer != 0) glPolygonOffset(0, -StepsPerLayer * static_cast<float>(layer));
}

}

void SetOpenGlState(const DrawCall& call, const ShaderPass& pass) {
    const bool isShadow = call.Purpose == DrawPurpose::Shadow;
    SetBlend(isShadow ? BlendMode::Off : pass.Blend);
    // Without the test nothing would be written either.
    SetEnabled(GL_DEPTH_TEST, pass.DepthTest != DepthTest::Always || pass.DepthWrite == DepthWrite::On);
    glDepthFunc(pass.DepthTest == DepthTest::Always ? GL_ALWAYS : GL_LEQUAL);
    glDepthMask(pass.DepthWrite == DepthWrite::On);
    SetEnabled(GL_CULL_FACE, pass.Culling == FaceCulling::Back);
    SetDepthOffset(call, isShadow);
    // A shadow draw may compare with the stencil but does not write or clear it, even if the pass
    // does.
    SetStencil(call, isShadow ? StencilUse::Compare : pass.Stencil);
}

}
