#include "Engine/Rendering/OpenGlDevice.h"

#include <cstring>

#include "Engine/Rendering/GraphicsContext.h"
#include "Engine/Rendering/GraphicsDevice.h"
#include "Engine/Rendering/Material.h"
#include "Engine/Rendering/OpenGlProgram.h"
#include "Engine/Rendering/OpenGlResource.h"

namespace Nimb::Engine {

namespace {

constexpr std::size_t PageSize = 4 << 20;

// Buffers that are written front to back during a frame and start anew in the next one.
class InstancePages {
public:
    void Write(InstanceBatch& batch, std::span<const Matrix4x4> matrices, std::span<const Vector4> vectors) {
        const std::size_t size = matrices.size_bytes() + vectors.size_bytes();
        if (size == 0) return;
        while (_current < _pages.size() && _pages[_current].used + size > _pages[_current].size) ++_current;
        if (_current == _pages.size()) AddPage(std::max(size, PageSize));
        Page& page = _pages[_current];
        glBindBuffer(GL_ARRAY_BUFFER, page.buffer);
        // New storage, since the card may still read what the last frame wrote.
        if (page.used == 0) Reserve(page);
        void* target =
            glMapBufferRange(GL_ARRAY_BUFFER, static_cast<GLintptr>(page.used), static_cast<GLsizeiptr>(size),
                             GL_MAP_WRITE_BIT | GL_MAP_UNSYNCHRONIZED_BIT | GL_MAP_INVALIDATE_RANGE_BIT);
        std::memcpy(target, matrices.data(), matrices.size_bytes());
        if (!vectors.empty()) {
            std::memcpy(static_cast<char*>(target) + matrices.size_bytes(), vectors.data(), vectors.size_bytes());
        }
        glUnmapBuffer(GL_ARRAY_BUFFER);
        batch.Page = _current;
        batch.Offset = page.used;
        page.used += size;
    }

    void Bind(const InstanceBatch& batch) const {
        glBindBuffer(GL_ARRAY_BUFFER, _pages[batch.Page].buffer);
        for (GLuint column = 0; column < 4; ++column) {
            Point(MatrixAttribute + column, sizeof(Matrix4x4), batch.Offset + column * sizeof(Vector4));
        }
        if (!batch.HasVectors) return;
        const std::size_t matrices = static_cast<std::size_t>(batch.Count) * sizeof(Matrix4x4);
        Point(InstanceVectorAttribute, sizeof(Vector4), batch.Offset + matrices);
    }

    void Restart() {
        for (Page& page : _pages) page.used = 0;
        _current = 0;
    }

private:
    struct Page {
        GLuint buffer;
        std::size_t size;
        std::size_t used;
    };
    void AddPage(std::size_t size) {
        Page page{0, size, 0};
        glGenBuffers(1, &page.buffer);
        _pages.push_back(page);
    }
    static void Reserve(const Page& page) {
        glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(page.size), nullptr, GL_STREAM_DRAW);
    }
    static void Point(GLuint attribute, std::size_t stride, std::size_t offset) {
        glEnableVertexAttribArray(attribute);
        glVertexAttribPointer(attribute, 4, GL_FLOAT, GL_FALSE, static_cast<GLsizei>(stride),
                              reinterpret_cast<const void*>(offset));
        glVertexAttribDivisor(attribute, 1);
    }

    std::vector<Page> _pages;
    std::size_t _current = 0;
};

void SetEnabled(GLenum capability, bool enabled) { enabled ? glEnable(capability) : glDisable(capability); }

void SetBlend(BlendMode mode) {
    SetEnabled(GL_BLEND, mode != BlendMode::Off);
    if (mode == BlendMode::Alpha) {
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

int StencilNumber(const DrawCall& call, const char* name) {
    const ShaderValue* value = call.Material->Find(name);
    if (!value) return 0;
    if (const auto* number = std::get_if<float>(value)) return static_cast<int>(*number);
    const auto* number = std::get_if<int>(value);
    return number ? *number : 0;
}

void SetStencil(const DrawCall& call, StencilUse use) {
    const int comparison = StencilNumber(call, "_StencilComp");
    const bool isUsed = use != StencilUse::Compare || (comparison > 0 && comparison < 9);
    SetEnabled(GL_STENCIL_TEST, isUsed);
    if (!isUsed) return;
    const int bits = StencilNumber(call, "_Stencil");
    const auto mask = static_cast<GLuint>(bits);
    if (use == StencilUse::Clear) {
        glStencilFunc(GL_ALWAYS, 0, 0xFF);
        glStencilMask(0xFF);
    } else {
        glStencilFunc(Comparisons[comparison > 0 && comparison < 9 ? comparison : 0], bits, mask);
        glStencilMask(mask);
    }
    glStencilOp(GL_KEEP, GL_KEEP, use == StencilUse::Compare ? GL_KEEP : GL_REPLACE);
}

class OpenGlDevice final : public GraphicsDevice {
public:
    explicit OpenGlDevice(const GraphicsContext& context) : _context(context) {
        static int contexts = 0;
        OpenGlResource::openContext = ++contexts;
        OpenGlProgram::Reset();
        glGenFramebuffers(1, &_frameBuffer);
        glGenFramebuffers(1, &_readBuffer);
        glGenVertexArrays(1, &_noVertices);
        glFrontFace(GL_CW);
        glDepthFunc(GL_LEQUAL);
    }
    ~OpenGlDevice() override { OpenGlResource::openContext = 0; }

    Vector2Int ScreenSize() const override { return {_context.Width(), _context.Height()}; }

    void SetTargets(const RenderTargets& targets) override {
        _targets = targets;
        _color = targets.Color ? targets.Color : _context.Screen();
        if (_color) {
            Attach(*_color, targets.SecondColor);
        } else {
            glBindFramebuffer(GL_FRAMEBUFFER, 0);
        }
        const Vector2Int size = _color ? Vector2Int{_color->Width(), _color->Height()} : ScreenSize();
        glViewport(0, 0, size.x, size.y);
    }

    void Clear(ClearParts parts, Color color) override {
        SelectOutput(ColorOutput::First);
        glDepthMask(GL_TRUE);
        glStencilMask(0xFF);
        glClearColor(color.r, color.g, color.b, color.a);
        const GLbitfield depth = parts & ClearDepth ? GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT : 0;
        glClear(depth | (parts & ClearColor ? GL_COLOR_BUFFER_BIT : 0));
        if (!_targets.SecondColor) return;
        SelectOutput(ColorOutput::SecondIfPresent);
        glClearColor(0, 0, 0, 0);
        glClear(GL_COLOR_BUFFER_BIT);
    }

    Image ReadPixels(int x, int y, int width, int height) override {
        Image image(width, height);
        BindForReading(_color);
        glPixelStorei(GL_PACK_ALIGNMENT, 4);
        glReadPixels(x, y, width, height, GL_RGBA, GL_UNSIGNED_BYTE, image.Pixels.data());
        SetTargets(_targets);
        return image;
    }

    void CopyScreen(const RenderTexture& target) override {
        BindForReading(_context.Screen());
        OpenGlTexture::Bind(target);
        glCopyTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, 0, 0, target.Width(), target.Height());
        SetTargets(_targets);
    }

    void Upload(const Texture2D& texture) override { OpenGlTexture::Bind(texture); }
    void Upload(const Mesh& mesh) override { OpenGlMesh::Bind(mesh); }
    void EndFrame() override { _pages.Restart(); }

private:
    void Submit(InstanceBatch& batch, std::span<const Matrix4x4> matrices, std::span<const Vector4> vectors) override {
        _pages.Write(batch, matrices, vectors);
    }

    void Submit(const DrawCall& call) override {
        const Shader* shader = call.Material->Shader.Get();
        OpenGlProgram* program = nullptr;
        if (shader && call.Pass < static_cast<int>(shader->Passes().size()))
            program = OpenGlShader::Find(*shader, call);
        if (program) {
            Draw(call, shader->Passes()[static_cast<std::size_t>(call.Pass)], *program);
        } else if (call.Mesh) {
            DrawError(call);
        }
    }

    void DrawError(DrawCall call) {
        call.Pass = 0;
        const Shader& error = Shader::Error();
        if (OpenGlProgram* program = OpenGlShader::Find(error, call)) Draw(call, error.Passes().front(), *program);
    }

    void Draw(const DrawCall& call, const ShaderPass& pass, OpenGlProgram& program) {
        SetState(call, pass);
        // Textures and meshes are uploaded as they are bound.
        program.Use(call);
        const int instances = call.Instances ? call.Instances->Count : 1;
        if (call.Mesh) {
            const OpenGlMesh& mesh = OpenGlMesh::Bind(*call.Mesh);
            glVertexAttrib4f(ColorAttribute, 1, 1, 1, 1);
            SetInstances(call);
            mesh.Draw(call.SubMesh, instances);
        } else {
            glBindVertexArray(_noVertices);
            SetInstances(call);
            glDrawArraysInstanced(GL_TRIANGLES, 0, call.VertexCount, instances);
        }
    }

    void SetState(const DrawCall& call, const ShaderPass& pass) {
        const bool isShadow = call.Purpose == DrawPurpose::Shadow;
        SelectOutput(isShadow ? ColorOutput::First : pass.Output);
        SetBlend(isShadow ? BlendMode::Off : pass.Blend);
        SetEnabled(GL_DEPTH_TEST, pass.DepthTest != DepthTest::Always || pass.DepthWrite == DepthWrite::On);
        glDepthFunc(pass.DepthTest == DepthTest::Always ? GL_ALWAYS : GL_LEQUAL);
        glDepthMask(pass.DepthWrite == DepthWrite::On);
        SetEnabled(GL_CULL_FACE, pass.Culling == FaceCulling::Back);
        // Pushes the stored depth back, so that lit faces do not shade themselves.
        SetEnabled(GL_POLYGON_OFFSET_FILL, isShadow);
        if (isShadow) glPolygonOffset(1.5f, 2);
        SetStencil(call, isShadow ? StencilUse::Compare : pass.Stencil);
    }

    void SetInstances(const DrawCall& call) {
        if (call.Instances) {
            _pages.Bind(*call.Instances);
        } else {
            for (GLuint column = 0; column < 4; ++column) {
                glDisableVertexAttribArray(MatrixAttribute + column);
                glVertexAttrib4fv(MatrixAttribute + column, &call.LocalToWorld.values[column * 4]);
            }
        }
        if (call.Instances && call.Instances->HasVectors) return;
        static const InternedText name = "_Uv";
        const ShaderValue* value = call.Properties ? call.Properties->Find(name) : nullptr;
        if (!value) value = call.Material->Find(name);
        const auto* vector = value ? std::get_if<Vector4>(value) : nullptr;
        const Vector4 uv = vector ? *vector : Vector4{0, 0, 1, 1};
        glDisableVertexAttribArray(InstanceVectorAttribute);
        glVertexAttrib4f(InstanceVectorAttribute, uv.x, uv.y, uv.z, uv.w);
    }

    // The texture holds the pixels, while the target may have several samples of each.
    void BindForReading(const RenderTexture* color) {
        if (!color) return glBindFramebuffer(GL_FRAMEBUFFER, 0);
        OpenGlTexture::Bind(*color);
        glBindFramebuffer(GL_FRAMEBUFFER, _readBuffer);
        OpenGlTexture::AttachForReading(*color);
    }

    void Attach(const RenderTexture& color, const RenderTexture* second) {
        glBindFramebuffer(GL_FRAMEBUFFER, _frameBuffer);
        OpenGlTexture::Attach(color, second);
        _hasColor = color.Description().Format != RenderTextureFormat::Shadow;
        _output = -1;
        SelectOutput(ColorOutput::First);
    }

    // Shaders write one colour; this says where it goes.
    void SelectOutput(ColorOutput output) {
        if (!_color) return;
        const bool isSecond = output == ColorOutput::SecondIfPresent && _targets.SecondColor;
        if (_output == static_cast<int>(isSecond)) return;
        _output = static_cast<int>(isSecond);
        const GLenum buffer = !_hasColor ? GL_NONE : isSecond ? GL_COLOR_ATTACHMENT1 : GL_COLOR_ATTACHMENT0;
        glDrawBuffers(1, &buffer);
    }

    const GraphicsContext& _context;
    RenderTargets _targets;
    // Null when the window itself is drawn into.
    const RenderTexture* _color = nullptr;
    InstancePages _pages;
    GLuint _frameBuffer = 0;
    GLuint _readBuffer = 0;
    GLuint _noVertices = 0;
    bool _hasColor = true;
    int _output = -1;
};

}

std::unique_ptr<GraphicsDevice> MakeOpenGlDevice(const GraphicsContext& context) {
    return std::make_unique<OpenGlDevice>(context);
}

}
