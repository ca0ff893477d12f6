/*
 * Keeps the OpenGL side of textures: storage, pixels, sampling and, for render textures, the
 * buffers that are drawn into. Bind does its work lazily, comparing a remembered version and
 * sampling code with what the texture now says. A render texture with several samples is drawn
 * into a separate buffer; attaching marks it as unmixed, and the next Bind copies the mixed result
 * into the texture. Attach therefore comes before drawing and Bind after it, and Attach expects
 * the caller's framebuffer to be bound.
 */
#include "Engine/Rendering/OpenGlResource.h"

#include "Engine/Rendering/GrowingTexture.h"
#include "Engine/Rendering/Quality.h"

namespace Nimb::Engine {

namespace {

struct Storage {
    GLint internal;
    GLenum format;
    GLenum type;
};

Storage StorageOf(const RenderTexture& texture) {
    switch (texture.Description().Format) {
        case RenderTextureFormat::ArgbHalf: return {GL_RGBA16F, GL_RGBA, GL_HALF_FLOAT};
        case RenderTextureFormat::Rgb111110Float: return {GL_R11F_G11F_B10F, GL_RGB, GL_FLOAT};
        // Depth storage demands a depth format here even though no pixels are passed.
        case RenderTextureFormat::Shadow: return {GL_DEPTH_COMPONENT24, GL_DEPTH_COMPONENT, GL_UNSIGNED_INT};
        case RenderTextureFormat::Argb32: break;
    }
    return {GL_RGBA8, GL_RGBA, GL_UNSIGNED_BYTE};
}

// Leaves it bound.
GLuint MakeRenderBuffer(const Texture& texture, int samples, GLenum format) {
    GLuint name = 0;
    glGenRenderbuffers(1, &name);
    glBindRenderbuffer(GL_RENDERBUFFER, name);
    // Zero samples give an ordinary buffer with one value for each pixel.
    glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, format, texture.Width(), texture.Height());
    return name;
}

}

OpenGlTexture::OpenGlTexture() { glGenTextures(1, &_name); }

OpenGlTexture::~OpenGlTexture() {
    // The same numbers may by now name objects of a newer context, which deleting would destroy.
    if (!IsCurrent()) return;
    glDeleteTextures(1, &_name);
    if (_depth) glDeleteRenderbuffers(1, &_depth);
    if (_samples) glDeleteRenderbuffers(1, &_samples);
}

void OpenGlTexture::Bind(const Texture& texture) {
    auto& resource = ResourceIn<OpenGlTexture>(texture.Gpu);
    const auto* target = dynamic_cast<const RenderTexture*>(&texture);
    if (target) MixSamples(*target);
    // Store and SetSampling act on whatever is bound to the active unit, so this must come before
    // them.
    glBindTexture(GL_TEXTURE_2D, resource._name);
    if (target) {
        resource.Store(*target);
    } else if (const auto* image = dynamic_cast<const Texture2D*>(&texture)) {
        resource.Store(*image);
    } else if (const auto* growing = dynamic_cast<const GrowingTexture*>(&texture)) {
        resource.Store(*growing);
    }
    resource.SetSampling(texture);
}

void OpenGlTexture::Store(const Texture2D& texture) {
    // A texture that is not readable keeps what was uploaded last.
    if (_version == texture.Version() || !texture.IsReadable()) return;
    _version = texture.Version();
    const Image& pixels = texture.Pixels();
    glPixelStorei(GL_UNPACK_ALIGNMENT, 4);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, pixels.Width, pixels.Height, 0, GL_RGBA, GL_UNSIGNED_BYTE,
                 pixels.Pixels.data());
    _hasMipmaps = texture.Mipmaps() == Mipmaps::Generate;
    if (_hasMipmaps) glGenerateMipmap(GL_TEXTURE_2D);
    // The sampling code does not include mipmaps, so it is reset to make SetSampling choose the
    // reducing filter again.
    _sampling = -1;
}

void OpenGlTexture::Store(const GrowingTexture& texture) {
    if (_version == texture.Version()) return;
    const Image& pixels = texture.Pixels();
    glPixelStorei(GL_UNPACK_ALIGNMENT, 4);
    if (_version == 0) {
        glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, pixels.Width, pixels.Height, 0, GL_RGBA, GL_UNSIGNED_BYTE,
                     pixels.Pixels.data());
    } else {
        // Uploads only the changed rows. With a width of 256 and rows 10 to 14, it starts at pixel
        // 2560 and sends four rows. The size must stay that of the first upload, as
        // glTexSubImage2D cannot enlarge storage.
        const auto [begin, end] = texture.ChangedSince(_version);
        const std::size_t first = static_cast<std::size_t>(begin) * static_cast<std::size_t>(pixels.Width);
        glTexSubImage2D(GL_TEXTURE_2D, 0, 0, begin, pixels.Width, end - begin, GL_RGBA, GL_UNSIGNED_BYTE,
                        pixels.Pixels.data() + first);
    }
    // Set last, because ChangedSince needs the version that was uploaded before.
    _version = texture.Version();
}

void OpenGlTexture::Store(const RenderTexture& texture) {
    // Here the version only marks that storage exists; size, format and sample count are read this
    // once.
    if (_version != 0) return;
    _version = 1;
    const Storage storage = StorageOf(texture);
    glTexImage2D(GL_TEXTURE_2D, 0, storage.internal, texture.Width(), texture.Height(), 0, storage.format, storage.type,
                 nullptr);
    if (texture.Description().Format == RenderTextureFormat::Shadow) {
        // Lets a shadow sampler return the result of a comparison: 1 where the given depth is at
        // most the stored one.
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_MODE, GL_COMPARE_REF_TO_TEXTURE);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_FUNC, GL_LEQUAL);
    }
    // Without depth the sample count stays zero, so AttachColor draws straight into the texture.
    if (texture.Description().DepthBits == 0) return;
    _sampleCount = Quality().AntiAliasing();
    _depth = MakeRenderBuffer(texture, _sampleCount, GL_DEPTH24_STENCIL8);
}

void OpenGlTexture::SetSampling(const Texture& texture) {
    // One number for both settings, which works while Wrap is 0 or 1. OpenGL keeps these settings
    // with the texture, so they need sending only when they change.
    const int sampling = static_cast<int>(texture.Filter) * 2 + static_cast<int>(texture.Wrap);
    if (_sampling == sampling) return;
    _sampling = sampling;
    const GLint wrap = texture.Wrap == WrapMode::Repeat ? GL_REPEAT : GL_CLAMP_TO_EDGE;
    const GLint filter = texture.Filter == FilterMode::Point ? GL_NEAREST : GL_LINEAR;
    const GLint mipmapped = texture.Filter == FilterMode::Point ? GL_NEAREST_MIPMAP_NEAREST : GL_LINEAR_MIPMAP_LINEAR;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, filter);
    // A mipmapped filter on a texture that has only its first level would make it incomplete, and
    // it would be sampled as black.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, _hasMipmaps ? mipmapped : filter);
}

void OpenGlTexture::Attach(const RenderTexture& color, const RenderTexture* second) {
    // Makes the storage that is attached below, and mixes samples left from earlier drawing.
    Bind(color);
    auto& resource = static_cast<OpenGlTexture&>(*color.Gpu);
    const bool isShadow = color.Description().Format == RenderTextureFormat::Shadow;
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_STENCIL_ATTACHMENT, GL_RENDERBUFFER, resource._depth);
    // Removes a second target that an earlier call may have left; it is attached again below if
    // there is one.
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT1, GL_TEXTURE_2D, 0, 0);
    if (isShadow) {
        glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, 0, 0);
        // Must follow the depth and stencil attachment above, which would otherwise replace this
        // texture.
        glFramebufferTexture2D(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_TEXTURE_2D, resource._name, 0);
        return;
    }
    resource.AttachColor(GL_COLOR_ATTACHMENT0, color, resource._sampleCount);
    if (!second) return;
    Bind(*second);
    // Takes the sample count of the first texture, since all attachments of a framebuffer need the
    // same number.
    static_cast<OpenGlTexture&>(*second->Gpu).AttachColor(GL_COLOR_ATTACHMENT1, *second, resource._sampleCount);
}

void OpenGlTexture::AttachColor(GLenum place, const RenderTexture& texture, int samples) {
    if (samples == 0) return glFramebufferTexture2D(GL_FRAMEBUFFER, place, GL_TEXTURE_2D, _name, 0);
    if (!_samples) _samples = MakeRenderBuffer(texture, samples, static_cast<GLenum>(StorageOf(texture).internal));
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, place, GL_RENDERBUFFER, _samples);
    _hasUnmixedSamples = true;
}

void OpenGlTexture::AttachForReading(const RenderTexture& texture) {
    // Does not create the resource, so Bind must have filled the slot.
    const auto& resource = static_cast<const OpenGlTexture&>(*texture.Gpu);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, resource._name, 0);
}

void OpenGlTexture::MixSamples(const RenderTexture& texture) {
    auto& resource = ResourceIn<OpenGlTexture>(texture.Gpu);
    if (!resource._hasUnmixedSamples) return;
    resource._hasUnmixedSamples = false;
    GLint drawing = 0;
    glGetIntegerv(GL_DRAW_FRAMEBUFFER_BINDING, &drawing);
    // Reading and drawing need different attachments, hence two framebuffers for the time of the
    // copy.
    GLuint buffers[2] = {};
    glGenFramebuffers(2, buffers);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, buffers[0]);
    glFramebufferRenderbuffer(GL_READ_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, resource._samples);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, buffers[1]);
    glFramebufferTexture2D(GL_DRAW_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, resource._name, 0);
    // Both rectangles have the same size, as OpenGL demands when it mixes samples.
    glBlitFramebuffer(0, 0, texture.Width(), texture.Height(), 0, 0, texture.Width(), texture.Height(),
                      GL_COLOR_BUFFER_BIT, GL_NEAREST);
    // GL_FRAMEBUFFER covers both targets, so reading as well as drawing goes on with the
    // framebuffer that was drawn into before.
    glBindFramebuffer(GL_FRAMEBUFFER, static_cast<GLuint>(drawing));
    glDeleteFramebuffers(2, buffers);
}

}
