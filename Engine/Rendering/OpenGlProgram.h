#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "Engine/Rendering/GraphicsDevice.h"
#include "Engine/Rendering/OpenGlResource.h"
#include "Engine/Rendering/Shader.h"
#include "Engine/Rendering/ShaderSource.h"

namespace Nimb::Engine {

// One compiled variant of a shader pass.
class OpenGlProgram : public OpenGlResource {
public:
    // Raises a format error with the compiler's first complaint.
    OpenGlProgram(const std::string& text, const std::string& defines);
    ~OpenGlProgram() override;
    OpenGlProgram(const OpenGlProgram&) = delete;
    OpenGlProgram& operator=(const OpenGlProgram&) = delete;

    // Makes it current and passes on the values of the draw, as far as they have changed.
    void Use(const DrawCall& call);

    // To be called when a context has opened.
    static void Reset() { currentProgram = 0; }

private:
    struct Uniform {
        InternedText name;
        GLenum type;
        GLint location;
        GLint count;
        int unit;
        // What the shader's text gives it.
        std::vector<float> initial;
    };
    void ListUniforms();
    static const ShaderValue* FindValue(const DrawCall& call, InternedText name);
    static void PassTexture(const Uniform& uniform, const ShaderValue* value);
    static void PassValue(const Uniform& uniform, const ShaderValue* value);
    static void PassNumbers(const Uniform& uniform, const float* numbers, GLsizei count);

    GLuint _program = 0;
    std::vector<Uniform> _uniforms;
    std::vector<Uniform> _samplers;
    GLint _receiveShadows = -1;
    std::uint64_t _versions[3] = {};

    static inline GLuint currentProgram = 0;
};

// All variants of a shader that have been needed so far.
class OpenGlShader final : public OpenGlResource {
public:
    // Null when it does not compile, which is logged once.
    static OpenGlProgram* Find(const Shader& shader, const DrawCall& call);

private:
    OpenGlProgram* FindVariant(const Shader& shader, const DrawCall& call);
    const ShaderSource& Source(const Shader& shader, int pass);

    // Empty when the file cannot be read.
    std::map<int, ShaderSource> _sources;
    // By pass, purpose and enabled keywords. Null when it does not compile.
    std::map<std::uint64_t, std::unique_ptr<OpenGlProgram>> _programs;
};

}
