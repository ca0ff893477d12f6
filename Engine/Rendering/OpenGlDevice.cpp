/*
 * Carries out draw calls, clears and pixel reads with OpenGL. SetTargets chooses where drawing
 * goes; each draw then finds its program, sets the fixed state, passes the shader's values, binds
 * the mesh and supplies the data of its instances, in that order. The device remembers the targets
 * and the selected colour output, so methods that bind another framebuffer have to restore them
 * through SetTargets.
 */
#include "Engine/Rendering/OpenGlDevice.h"

#include "Engine/Rendering/GraphicsContext.h"
#include "Engine/Rendering/GraphicsDevice.h"
#include "Engine/Rendering/Material.h"
#include "Engine/Rendering/OpenGlInstances.h"
#include "Engine/Rendering/OpenGlProgram.h"
#include "Engine/Rendering/OpenGlResource.h"
#include "Engine/Rendering/OpenGlState.h"

namespace Nimb::Engine {

namespace {

class OpenGlDevice final : public GraphicsDevice {
public:
    explicit OpenGlDevice(const GraphicsContext& context) : _context(context) {
        static int contexts = 0;
        // Numbers start at 1, and 0 means that no context is open. Resources from an earlier
        // context can thus be told from those of this one.
        OpenGlResource::openContext = ++contexts;
        // A new context has no program in use, and its program names may repeat those of the last
        // one.
        OpenGlProgram::Reset();
        glGenFramebuffers(1, &_frameBuffer);
        glGenFramebuffers(1, &_readBuffer);
        glGenVertexArrays(1, &_noVertices);
        // Matches the clockwise corners of the built-in shapes.
        glFrontFace(GL_CW);
        // Lets a later pass draw over a surface at exactly the same depth.
        glDepthFunc(GL_LEQUAL);
    }
    ~OpenGlDevice() override { OpenGlResource::openContext = 0; }

    Vector2Int ScreenSize() const override { return {_context.Width(), _context.Height()}; }

    // Without a colour target the context's own screen texture is used, and without that the
    // window. The pointers are kept, so the textures must live until other targets are set.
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
        // glClear obeys the write masks, and an earlier draw may have left them closed.
        glDepthMask(GL_TRUE);
        glStencilMask(0xFF);
        glClearColor(color.r, color.g, color.b, color.a);
        const GLbitfield depth = parts & ClearDepth ? GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT : 0;
        glClear(depth | (parts & ClearColor ? GL_COLOR_BUFFER_BIT : 0));
        if (!_targets.SecondColor) return;
        SelectOutput(ColorOutput::SecondIfPresent);
        // The second target starts from zeros, not from the given colour.
        glClearColor(0, 0, 0, 0);
        glClear(GL_COLOR_BUFFER_BIT);
    }

    Image ReadPixels(int x, int y, int width, int height) override {
        Image image(width, height);
        BindForReading(_color);
        // Four bytes per pixel keep rows aligned to 4 at every width, so no padding gets between
        // them.
        glPixelStorei(GL_PACK_ALIGNMENT, 4);
        glReadPixels(x, y, width, height, GL_RGBA, GL_UNSIGNED_BYTE, image.Pixels.data());
        // Brings back the drawing framebuffer and the viewport.
        SetTargets(_targets);
        return image;
    }

    void CopyScreen(const RenderTexture& target) override {
        BindForReading(_context.Screen());
        // Has to follow BindForReading, which binds the screen's texture: the copy goes into
        // whichever texture is bound last.
        OpenGlTexture::Bind(target);
        glCopyTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, 0, 0, target.Width(), target.Height());
        SetTargets(_targets);
    }

    void Upload(const Texture2D& texture) override { OpenGlTexture::Bind(texture); }
    void Upload(const Mesh& mesh) override { OpenGlMesh::Bind(mesh); }
    // Batches written during this frame must not be drawn after this, since their place is given
    // to new ones.
    void EndFrame() override { _instances.Restart(); }

private:
    void Submit(InstanceBatch& batch, std::span<const Matrix4x4> matrices, std::span<const Vector4> vectors) override {
        _instances.Write(batch, matrices, vectors);
    }

    // The program is missing when there is no shader, the pass number is too high or the variant
    // does not compile. A mesh then appears in the error shader, while a draw without a mesh is
    // left out.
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

    // Takes a copy of the call, since it changes the pass. It goes straight to Draw, so an error
    // shader that fails as well draws nothing instead of coming back here.
    void DrawError(DrawCall call) {
        call.Pass = 0;
        const Shader& error = Shader::Error();
        if (OpenGlProgram* program = OpenGlShader::Find(error, call)) Draw(call, error.Passes().front(), *program);
    }

    void Draw(const DrawCall& call, const ShaderPass& pass, OpenGlProgram& program) {
        SelectOutput(call.Purpose == DrawPurpose::Shadow ? ColorOutput::First : pass.Output);
        SetOpenGlState(call, pass);
        // Textures and meshes are uploaded as they are bound.
        program.Use(call);
        const int instances = call.Instances ? call.Instances->Count : 1;
        if (call.Mesh) {
            // Binds the mesh's vertex array, which must happen before SetInstances changes the
            // attributes recorded in it.
            const OpenGlMesh& mesh = OpenGlMesh::Bind(*call.Mesh);
            // Meshes without colours read this constant white; an enabled colour channel takes
            // precedence over it.
            glVertexAttrib4f(ColorAttribute, 1, 1, 1, 1);
            SetInstances(call);
            mesh.Draw(call.SubMesh, instances);
        } else {
            // The core profile draws nothing without a vertex array, even if the shader needs no
            // attributes.
            glBindVertexArray(_noVertices);
            SetInstances(call);
            glDrawArraysInstanced(GL_TRIANGLES, 0, call.VertexCount, instances);
        }
    }

    void SetInstances(const DrawCall& call) {
        if (call.Instances) {
            _instances.Bind(*call.Instances);
        } else {
            for (GLuint column = 0; column < 4; ++column) {
                // The vertex array may still have these switched on from an instanced draw. Once
                // off, the constant applies to all vertices; column 2 starts at value 8.
                glDisableVertexAttribArray(MatrixAttribute + column);
                glVertexAttrib4fv(MatrixAttribute + column, &call.LocalToWorld.values[column * 4]);
            }
        }
        if (call.Instances && call.Instances->HasVectors) return;
        // Reached by single draws and by batches without vectors. The draw's properties come
        // before the material, and without a vector in either the result is (0, 0, 1, 1).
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
        // Forces the next line to set the draw buffer, because the kind of attachment may have
        // changed.
        _output = -1;
        SelectOutput(ColorOutput::First);
    }

    // Shaders write one colour; this says where it goes.
    void SelectOutput(ColorOutput output) {
        // The window's framebuffer has no numbered colour attachments, so its own draw buffer
        // stays.
        if (!_color) return;
        const bool isSecond = output == ColorOutput::SecondIfPresent && _targets.SecondColor;
        if (_output == static_cast<int>(isSecond)) return;
        _output = static_cast<int>(isSecond);
        // A shadow target has depth only and so gets no colour output.
        const GLenum buffer = !_hasColor ? GL_NONE : isSecond ? GL_COLOR_ATTACHMENT1 : GL_COLOR_ATTACHMENT0;
        glDrawBuffers(1, &buffer);
    }

    // Must outlive the device, which asks it for the size and the screen.
    const GraphicsContext& _context;
    RenderTargets _targets;
    // Null when the window itself is drawn into.
    const RenderTexture* _color = nullptr;
    OpenGlInstances _instances;
    GLuint _frameBuffer = 0;
    GLuint _readBuffer = 0;
    GLuint _noVertices = 0;
    bool _hasColor = true;
    // 0 for the first colour, 1 for the second, -1 when not yet known.
    int _output = -1;
};

}

std::unique_ptr<GraphicsDevice> MakeOpenGlDevice(const GraphicsContext& context) {
    return std::make_unique<OpenGlDevice>(context);
}

}
