/*
 * Compiles a shader variant and hands it the values of each draw. The constructor builds the
 * program and lists its uniforms, with samplers kept apart because they are passed at every use.
 * Use looks up each value by name and skips the plain ones while their sources are unchanged. The
 * name of the program in use is shared by all programs and saves needless switches.
 */
#include "Engine/Rendering/OpenGlProgram.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>

#include "Engine/Core/Errors.h"
#include "Engine/Rendering/Material.h"

namespace Nimb::Engine {

namespace {

constexpr int LongestMessage = 1024;

std::string FirstLine(const char* message) {
    const std::string text = message;
    return text.substr(0, text.find('\n'));
}

// Both stages come from the same text, and the stage's define selects the part that counts. The
// version line must stand first, so the head goes before the text.
GLuint Compile(GLenum stage, const char* stageDefine, const std::string& defines, const std::string& text) {
    const std::string head = fmt::format("#version 330 core\n#define {}\n{}", stageDefine, defines);
    const std::array<const char*, 2> parts = {head.c_str(), text.c_str()};
    const GLuint shader = glCreateShader(stage);
    glShaderSource(shader, 2, parts.data(), nullptr);
    glCompileShader(shader);
    GLint compiled = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &compiled);
    if (compiled) return shader;
    char message[LongestMessage] = "";
    glGetShaderInfoLog(shader, LongestMessage, nullptr, message);
    // Deleted before throwing, since the caller never learns its name.
    glDeleteShader(shader);
    throw FormatException(FirstLine(message));
}

// Zero stands for every other type, such as whole numbers.
int FloatsOf(GLenum type) {
    switch (type) {
        case GL_FLOAT: return 1;
        case GL_FLOAT_VEC2: return 2;
        case GL_FLOAT_VEC3: return 3;
        case GL_FLOAT_VEC4: return 4;
        case GL_FLOAT_MAT4: return 16;
        default: return 0;
    }
}

bool IsSampler(GLenum type) { return type == GL_SAMPLER_2D || type == GL_SAMPLER_2D_SHADOW; }

}

OpenGlProgram::OpenGlProgram(const std::string& text, const std::string& defines) {
    const GLuint vertex = Compile(GL_VERTEX_SHADER, "VERTEX", defines, text);
    GLuint fragment = 0;
    try {
        fragment = Compile(GL_FRAGMENT_SHADER, "FRAGMENT", defines, text);
    } catch (const FormatException&) {
        // The destructor does not run when the constructor throws, so the finished stage is
        // released here.
        glDeleteShader(vertex);
        throw;
    }
    _program = glCreateProgram();
    for (const GLuint shader : {vertex, fragment}) {
        glAttachShader(_program, shader);
        // Only marks the shader: it lives on until the program it is attached to is deleted.
        glDeleteShader(shader);
    }
    glLinkProgram(_program);
    GLint linked = 0;
    glGetProgramiv(_program, GL_LINK_STATUS, &linked);
    if (!linked) {
        char message[LongestMessage] = "";
        glGetProgramInfoLog(_program, LongestMessage, nullptr, message);
        glDeleteProgram(_program);
        throw FormatException(FirstLine(message));
    }
    ListUniforms();
}

OpenGlProgram::~OpenGlProgram() {
    if (!IsCurrent()) return;
    // OpenGL may give the name to a later program, which Use would then wrongly take for the one
    // already in use.
    if (currentProgram == _program) currentProgram = 0;
    glDeleteProgram(_program);
}

void OpenGlProgram::ListUniforms() {
    // glUniform1i below acts on the program in use, so it has to be this one.
    glUseProgram(_program);
    currentProgram = _program;
    _receiveShadows = glGetUniformLocation(_program, "ReceiveShadows");
    GLint count = 0;
    glGetProgramiv(_program, GL_ACTIVE_UNIFORMS, &count);
    int unit = 0;
    for (GLint i = 0; i < count; ++i) {
        char name[256] = "";
        Uniform uniform{};
        glGetActiveUniform(_program, static_cast<GLuint>(i), sizeof(name), nullptr, &uniform.count, &uniform.type,
                           name);
        uniform.location = glGetUniformLocation(_program, name);
        // Members of uniform blocks have no location. The shadow switch is left out because Use
        // passes it separately.
        if (uniform.location < 0 || uniform.location == _receiveShadows) continue;
        // Arrays are reported as Name[0], while values are looked up under the bare name.
        uniform.name = std::string_view(name).substr(0, std::string_view(name).find('['));
        if (IsSampler(uniform.type)) {
            // Each sampler keeps its texture unit for good, so a draw only has to change the
            // texture bound there.
            uniform.unit = unit++;
            glUniform1i(uniform.location, uniform.unit);
            _samplers.push_back(uniform);
            continue;
        }
        if (uniform.count == 1) {
            // Room for a matrix, the largest type passed on. Read now, before a draw has replaced
            // the shader's own value. Arrays get no such copy.
            uniform.initial.resize(16);
            glGetUniformfv(_program, uniform.location, uniform.initial.data());
        }
        _uniforms.push_back(std::move(uniform));
    }
}

void OpenGlProgram::Use(const DrawCall& call) {
    if (currentProgram != _program) glUseProgram(_program);
    currentProgram = _program;
    // Passed every time, because the versions below do not cover this part of the call.
    if (_receiveShadows >= 0) glUniform1i(_receiveShadows, call.ReceiveShadows);
    // Always, since textures change behind their names and other programs use the same units.
    for (const Uniform& sampler : _samplers) PassTexture(sampler, FindValue(call, sampler.name));

    // Equal numbers mean that the uniforms still hold the right values. Two materials must
    // therefore not share a version, or the second would be drawn with the values of the first.
    const std::uint64_t versions[3] = {Shader::Globals().Version(), call.Material->Version(),
                                       call.Properties ? call.Properties->Version() : 0};
    if (std::ranges::equal(versions, _versions)) return;
    std::ranges::copy(versions, _versions);
    for (const Uniform& uniform : _uniforms) PassValue(uniform, FindValue(call, uniform.name));
}

// The draw's own properties win over the material, and the material over the globals.
const ShaderValue* OpenGlProgram::FindValue(const DrawCall& call, InternedText name) {
    const ShaderValue* value = call.Properties ? call.Properties->Find(name) : nullptr;
    if (!value) value = call.Material->Find(name);
    return value ? value : Shader::Globals().Find(name);
}

void OpenGlProgram::PassTexture(const Uniform& uniform, const ShaderValue* value) {
    const auto* handle = value ? std::get_if<Handle<Texture>>(value) : nullptr;
    const Texture* texture = handle ? handle->Get() : nullptr;
    // Binding affects the active unit, so the unit is chosen first. A value that is missing, not a
    // texture or no longer alive gives white.
    glActiveTexture(GL_TEXTURE0 + static_cast<GLenum>(uniform.unit));
    OpenGlTexture::Bind(texture ? *texture : Texture2D::White());
}

void OpenGlProgram::PassValue(const Uniform& uniform, const ShaderValue* value) {
    // A vector may fill a shorter one, and a number fits numbers only; anything else leaves the shader's own value.
    const int floats = FloatsOf(uniform.type);
    if (!value) {
        // Puts the shader's own value back, since an earlier material may have overwritten it.
        if (!uniform.initial.empty()) PassNumbers(uniform, uniform.initial.data(), 1);
    } else if (const auto* vectors = std::get_if<std::vector<Vector4>>(value)) {
        // With 5 vectors for an array of 8, five are passed and the last three elements keep what
        // they had.
        const auto count = std::min(uniform.count, static_cast<GLsizei>(vectors->size()));
        if (floats == 4 && count > 0) PassNumbers(uniform, &vectors->front().x, count);
    } else if (const auto* matrix = std::get_if<Matrix4x4>(value)) {
        if (floats == 16) PassNumbers(uniform, matrix->values.data(), 1);
    } else if (const auto* vector = std::get_if<Vector4>(value)) {
        // A three-part uniform takes x, y and z and ignores w.
        if (floats <= 4) PassNumbers(uniform, &vector->x, 1);
    } else if (floats <= 1) {
        const auto* whole = std::get_if<int>(value);
        const float number = whole ? static_cast<float>(*whole) : std::get<float>(*value);
        PassNumbers(uniform, &number, 1);
    }
}

// Writes to the program in use, so Use has to select it beforehand.
void OpenGlProgram::PassNumbers(const Uniform& uniform, const float* numbers, GLsizei count) {
    switch (uniform.type) {
        case GL_FLOAT: return glUniform1fv(uniform.location, count, numbers);
        case GL_FLOAT_VEC2: return glUniform2fv(uniform.location, count, numbers);
        case GL_FLOAT_VEC3: return glUniform3fv(uniform.location, count, numbers);
        case GL_FLOAT_VEC4: return glUniform4fv(uniform.location, count, numbers);
        case GL_FLOAT_MAT4: return glUniformMatrix4fv(uniform.location, count, GL_FALSE, numbers);
        // Whole numbers and switches arrive here as floats and lose their fraction: 2.7 becomes 2.
        default: return glUniform1i(uniform.location, static_cast<GLint>(*numbers));
    }
}

}
