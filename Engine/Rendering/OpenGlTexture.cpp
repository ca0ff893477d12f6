#include "Engine/Rendering/OpenGlResource.h"

namespace Nimb::Engine {

OpenGlTexture::OpenGlTexture() { glGenTextures(1, &_name); }

OpenGlTexture::~OpenGlTexture() {
    if (!IsCurrent()) return;
    glDeleteTextures(1, &_name);
    if (_depth) glDeleteRenderbuffers(1, &_depth);
}

GLuint OpenGlTexture::Bind(const Texture& texture) {
    auto& resource = ResourceIn<OpenGlTexture>(texture.Gpu);
    glBindTexture(GL_TEXTURE_2D, resource._name);
    if (const auto* image = dynamic_cast<const Texture2D*>(&texture)) {
        resource.Store(*image);
    } else if (const auto* target = dynamic_cast<const RenderTexture*>(&texture)) {
        resource.Store(*target);
    }
    resource.SetSampling(texture);
    return resource._name;
}

void OpenGlTexture::Store(const Texture2D& texture) {
    if (_version == texture.Version() || !texture.IsReadable()) return;
    _version = texture.Version();
    const Image& pixels = texture.Pixels();
    glPixelStorei(GL_UNPACK_ALIGNMENT, 4);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, pixels.Width, pixels.Height, 0, GL_RGBA, GL_UNSIGNED_BYTE,
                 pixels.Pixels.data());
    _hasMipmaps = texture.Mipmaps() == Mipmaps::Generate;
    if (_hasMipmaps) glGenerateMipmap(GL_TEXTURE_2D);
    _sampling = -1;
}

void OpenGlTexture::Store(const RenderTexture& texture) {
    if (_version != 0) return;
    _version = 1;
    struct Storage {
        GLint internal;
        GLenum format;
        GLenum type;
    };
    const auto storage = [&]() -> Storage {
        switch (texture.Description().Format) {
            case RenderTextureFormat::ArgbHalf: return {GL_RGBA16F, GL_RGBA, GL_HALF_FLOAT};
            case RenderTextureFormat::Rgb111110Float: return {GL_R11F_G11F_B10F, GL_RGB, GL_FLOAT};
            case RenderTextureFormat::Shadow: return {GL_DEPTH_COMPONENT24, GL_DEPTH_COMPONENT, GL_UNSIGNED_INT};
            case RenderTextureFormat::Argb32: break;
        }
        return {GL_RGBA8, GL_RGBA, GL_UNSIGNED_BYTE};
    }();
    glTexImage2D(GL_TEXTURE_2D, 0, storage.internal, texture.Width(), texture.Height(), 0, storage.format, storage.type,
                 nullptr);
    if (texture.Description().Format == RenderTextureFormat::Shadow) {
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_MODE, GL_COMPARE_REF_TO_TEXTURE);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_FUNC, GL_LEQUAL);
    }
    if (texture.Description().DepthBits > 0) {
        glGenRenderbuffers(1, &_depth);
        glBindRenderbuffer(GL_RENDERBUFFER, _depth);
        glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH24_STENCIL8, texture.Width(), texture.Height());
    }
}

void OpenGlTexture::SetSampling(const Texture& texture) {
    const int sampling = static_cast<int>(texture.Filter) * 2 + static_cast<int>(texture.Wrap);
    if (_sampling == sampling) return;
    _sampling = sampling;
    const GLint wrap = texture.Wrap == WrapMode::Repeat ? GL_REPEAT : GL_CLAMP_TO_EDGE;
    const GLint filter = texture.Filter == FilterMode::Point ? GL_NEAREST : GL_LINEAR;
    const GLint mipmapped = texture.Filter == FilterMode::Point ? GL_NEAREST_MIPMAP_NEAREST : GL_LINEAR_MIPMAP_LINEAR;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, filter);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, _hasMipmaps ? mipmapped : filter);
}

void OpenGlTexture::AttachDepth(const RenderTexture& texture) {
    const auto& resource = static_cast<const OpenGlTexture&>(*texture.Gpu);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_STENCIL_ATTACHMENT, GL_RENDERBUFFER, resource._depth);
}

}
