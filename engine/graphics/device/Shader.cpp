#include "engine/graphics/device/Shader.h"

#include "engine/base/Log.h"
#include "engine/graphics/device/Device.h"
#include "engine/graphics/device/Texture.h"

#include <GLES3/gl3.h>

#include <cstring>

namespace Engine {

namespace {

constexpr std::pair<std::string_view, Shader::Type> Kinds[] = {
    {"number", Shader::Type::Number}, {"color", Shader::Type::Color},   {"tint", Shader::Type::Tint},
    {"vector", Shader::Type::Vector}, {"matrix", Shader::Type::Matrix}, {"texture", Shader::Type::Texture}};

// How far a property moves the next one along in the numbers. A texture takes none here, as its
// scale and offset lie behind all the others.
int CountNumbersOf(Shader::Type type) {
    switch (type) {
    case Shader::Type::Number:
        return 1;
    case Shader::Type::Matrix:
        return 16;
    case Shader::Type::Texture:
        return 0;
    default:
        return 4;
    }
}

const char* TypeOf(Shader::Type type) {
    switch (type) {
    case Shader::Type::Number:
        return "float";
    case Shader::Type::Matrix:
        return "mat4";
    case Shader::Type::Texture:
        return "sampler2D";
    default:
        return "vec4";
    }
}

// Returns 0 and fills in the error if the stage doesn't compile. A log that is longer than the
// buffer is cut off.
unsigned CompileStage(GLenum stage, const std::string& source, std::string& error) {
    unsigned shader = glCreateShader(stage);
    const char* text = source.c_str();
    glShaderSource(shader, 1, &text, nullptr);
    glCompileShader(shader);
    GLint isCompiled = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &isCompiled);
    if (isCompiled) return shader;
    char log[2000] = {};
    glGetShaderInfoLog(shader, sizeof log, nullptr, log);
    error = log;
    glDeleteShader(shader);
    return 0;
}

constexpr std::string_view Folder = "Shaders/";

// What every shader file can use. Colours are multiplied by their alpha everywhere but in properties.
constexpr const char* Tools = R"(#version 300 es
precision highp float;
in vec3 world; // the pixel's place; in a texture that is drawn into by pixels, that pixel
in vec4 tint;  // the vertex colour times the material's
out vec4 drawn;

vec4 Premultiplied(vec4 color) {
    return vec4(min(color.rgb, 1.0) * color.a, color.a);
}
// 1 from low to high, else 0.
float Between(float value, float low, float high) {
    return step(low, value) * step(value, high);
}
// Grey art in three colours: black is the outline, middle grey the base, white the highlight.
vec4 ColorGrey(vec4 art, vec4 outline, vec4 base, vec4 highlight) {
    float grey = art.g / max(art.a, 0.001) * 2.0;
    return art.a * (grey < 1.0 ? mix(outline, base, grey) : mix(base, highlight, grey - 1.0));
}
)";

} // namespace

const ResourceKind Shader::Kind = {"shader", {".glsl"}, [](const std::string& file) -> std::shared_ptr<Resource> {
                                       // This text stands only if there is no source. Parse puts
                                       // its own in its place when it fails.
                                       std::string error = "it can't be read";
                                       auto source = Resources::ReadFile(file);
                                       auto shader = source ? Parse(std::move(*source), error) : nullptr;
                                       if (!shader) Log::Error("{0}: {1}.", file, error);
                                       return shader;
                                   }};

Shader::~Shader() {
    for (const Program& program : m_Programs)
        if (program.handle && Device::IsReady() && program.context == Device::GetContext()) {
            Device::UseProgram(0);
            glDeleteProgram(program.handle);
        }
}

std::shared_ptr<Shader> Shader::Find(std::string_view name) {
    return Resources::Load<Shader>(std::string(Folder) + std::string(name));
}

// "Shaders/Sky.glsl" gives "Sky.glsl"; a path outside the folder stays whole.
std::string_view Shader::GetName() const {
    std::string_view path = GetPath();
    return path.starts_with(Folder) ? path.substr(Folder.size()) : path;
}

std::shared_ptr<Shader> Shader::Parse(std::string source, std::string& error) {
    auto shader = std::make_shared<Shader>();
    shader->m_Source = std::move(source);
    int number = 0;
    for (std::string_view line : Text::Split(shader->m_Source, '\n')) {
        ++number;
        constexpr std::string_view pragma = "#pragma ";
        if (!line.starts_with(pragma)) continue;
        line = Text::Trimmed(line.substr(pragma.size()));
        std::string_view word = line.substr(0, line.find(' '));
        std::string_view rest = Text::Trimmed(line.substr(word.size()));
        // The place of a keyword in this list is its bit in every set of keywords. A bare
        // "keyword" without a name falls through to ParseProperty and is refused there.
        if (word == "keyword" && !rest.empty()) {
            shader->m_Keywords.emplace_back(rest);
        } else if (!shader->ParseProperty(line)) {
            error = Text::Format("line {0}: \"{1}\" is neither a keyword nor a property: number, color, tint, vector, "
                                 "matrix or texture, its name, and up to four numbers",
                                 number, line);
            return nullptr;
        }
    }
    return shader;
}

// The words are type, name and up to four numbers. "color _Color 1 0 0" gives the standard 1, 0,
// 0, 1, because the fourth number keeps the 1 that colours start with.
bool Shader::ParseProperty(std::string_view line) {
    Property property = {};
    int part = 0;
    for (std::string_view word : Text::Split(line, ' ')) {
        if (word.empty()) continue;
        if (part == 0) {
            const auto* type =
                std::find_if(std::begin(Kinds), std::end(Kinds), [&](auto& k) { return k.first == word; });
            if (type == std::end(Kinds)) return false;
            property.type = type->second;
            if (property.type == Type::Color || property.type == Type::Tint) std::fill_n(property.standard, 4, 1.0f);
        } else if (part == 1) {
            property.name = word;
        } else {
            std::optional<float> value = Text::ToFloat(word);
            // Part 2 is the first number and part 5 the fourth; one more would write past the end
            // of the standard.
            if (!value || part > 5) return false;
            property.standard[part - 2] = *value;
        }
        ++part;
    }
    // A name may appear once, since it becomes the name of a uniform and FindProperty would find
    // only the first.
    if (property.name.empty() || FindProperty(property.name)) return false;
    // Each texture needs a unit of its own, and the array of handles in Use has room for just that
    // many.
    if (property.type == Type::Texture && m_TextureCount == Device::TextureUnits) return false;
    int& count = property.type == Type::Texture ? m_TextureCount : m_NumberCount;
    // Numbers and textures are counted apart. A number, a color and another number get the offsets
    // 0, 1 and 5, and leave m_NumberCount at 6.
    property.offset = count;
    // These two properties choose the blending. Use reads their numbers by these offsets, which
    // are negative where the shader doesn't have them.
    if (property.name == "_SrcBlend") m_SourceBlend = count;
    if (property.name == "_DstBlend") m_DestinationBlend = count;
    count += property.type == Type::Texture ? 1 : CountNumbersOf(property.type);
    m_Properties.push_back(std::move(property));
    return true;
}

const Shader::Property* Shader::FindProperty(std::string_view name) const {
    for (const Property& property : m_Properties)
        if (property.name == name) return &property;
    return nullptr;
}

// The third keyword, for example, gives 4. An unknown one gives 0, which adds nothing to a set.
uint32_t Shader::FindKeyword(std::string_view name) const {
    for (size_t i = 0; i < m_Keywords.size(); ++i)
        if (m_Keywords[i] == name) return 1u << i;
    return 0;
}

// The numbers must hold m_NumberCount values and then four for each texture; the textures must
// number m_TextureCount, though any may be null. False means that nothing may be drawn, as no
// program is set.
bool Shader::Use(uint32_t keywords, const float (&viewProjection)[16], std::span<const float> numbers,
                 std::span<const std::shared_ptr<Texture>> textures) const {
    if (!Device::IsReady()) return false;
    const Program& program = FindProgram(keywords);
    if (!program.handle) return false;
    // One that is drawn with for the first time is made now, which takes a place that another may have got already.
    unsigned handles[Device::TextureUnits];
    for (int i = 0; i < m_TextureCount; ++i) {
        handles[i] = textures[i] ? textures[i]->GetHandle() : 0;
        // A missing texture reads as white, so a product with it leaves the other colour as it is.
        if (!handles[i]) handles[i] = Texture::White()->GetHandle();
    }
    for (int i = 0; i < m_TextureCount; ++i)
        Device::UseTexture(i, handles[i]);
    Device::UseProgram(program.handle);
    auto factor = [&](int offset, BlendFactor standard) {
        return offset < 0 ? standard : static_cast<BlendFactor>(int(numbers[offset]));
    };
    // The standard factors suit colours that are already multiplied by their alpha, as the vertex
    // stage passes them on.
    Device::UseBlend(factor(m_SourceBlend, BlendFactor::One),
                     factor(m_DestinationBlend, BlendFactor::OneMinusSourceAlpha));
    glUniformMatrix4fv(program.viewProjection, 1, GL_FALSE, viewProjection);
    for (size_t i = 0; i < m_Properties.size(); ++i) {
        int place = program.places[i];
        // GL gives -1 for a uniform that the program doesn't use.
        if (place < 0) continue;
        const Property& property = m_Properties[i];
        switch (property.type) {
        case Type::Number:
            glUniform1f(place, numbers[property.offset]);
            break;
        case Type::Matrix:
            glUniformMatrix4fv(place, 1, GL_FALSE, &numbers[property.offset]);
            break;
        case Type::Texture:
            // The scale and offset of a texture. With 6 numbers and the texture's offset 1, they
            // start at 6 + 1 * 4 = 10.
            glUniform4fv(place, 1, &numbers[m_NumberCount + property.offset * 4]);
            break;
        default:
            glUniform4fv(place, 1, &numbers[property.offset]);
            break;
        }
    }
    return true;
}

const Shader::Program& Shader::FindProgram(uint32_t keywords) const {
    for (const Program& program : m_Programs)
        if (program.keywords == keywords && program.context == Device::GetContext()) return program;
    // One that failed is kept too, with handle 0, so a broken shader is compiled and logged once
    // for each set and context, not at every draw.
    return m_Programs.emplace_back(Compile(keywords));
}

Shader::Program Shader::Compile(uint32_t keywords) const {
    Program program = {keywords, Device::GetContext(), 0, -1, {}};
    std::string error;
    unsigned vertex = CompileStage(GL_VERTEX_SHADER, WriteVertexStage(), error);
    unsigned fragment = vertex ? CompileStage(GL_FRAGMENT_SHADER, WriteFragmentStage(keywords), error) : 0;
    if (fragment) {
        program.handle = glCreateProgram();
        glAttachShader(program.handle, vertex);
        glAttachShader(program.handle, fragment);
        glLinkProgram(program.handle);
        GLint isLinked = 0;
        glGetProgramiv(program.handle, GL_LINK_STATUS, &isLinked);
        if (!isLinked) {
            char log[2000] = {};
            glGetProgramInfoLog(program.handle, sizeof log, nullptr, log);
            error = log;
            glDeleteProgram(program.handle);
            program.handle = 0;
        }
    }
    // The linked program no longer needs the stages. GL ignores a 0 here, so this also serves when
    // one didn't compile.
    glDeleteShader(vertex);
    glDeleteShader(fragment);
    if (!program.handle) {
        Log::Error("The shader \"{0}\" draws nothing: {1}", GetName(), error);
        // The list of places is still empty here, so Use must return before reading it, as it does
        // on handle 0.
        return program;
    }
    Device::UseProgram(program.handle);
    program.viewProjection = glGetUniformLocation(program.handle, "viewProjection");
    for (const Property& property : m_Properties) {
        bool isTexture = property.type == Type::Texture;
        // For a texture the place kept is that of its scale and offset, the only part that changes
        // from draw to draw.
        std::string name = isTexture ? property.name + "Placement" : property.name;
        program.places.push_back(glGetUniformLocation(program.handle, name.c_str()));
        // The program remembers the unit, so it is set just once. It is the property's offset, the
        // same number under which Use binds the texture.
        if (isTexture) glUniform1i(glGetUniformLocation(program.handle, property.name.c_str()), property.offset);
    }
    return program;
}

// Every shader has the same vertex stage: vertices are in the world already. Each texture gets coordinates of its own,
// NAMEUV, by its scale and offset.
std::string Shader::WriteVertexStage() const {
    std::string text = "#version 300 es\n"
                       "layout(location = 0) in vec3 position;\n"
                       "layout(location = 1) in vec2 coordinates;\n"
                       "layout(location = 2) in vec4 color;\n"
                       "uniform mat4 viewProjection;\n"
                       "out vec3 world;\n"
                       "out vec4 tint;\n";
    std::string body;
    for (const Property& property : m_Properties) {
        if (property.type != Type::Texture) continue;
        text += Text::Format("uniform vec4 {0}Placement;\nout vec2 {0}UV;\n", property.name);
        // With the scale 2, 2 and the offset 0.5, 0, the corner 1, 1 reads the texture at 2.5, 2.
        body += Text::Format("    {0}UV = coordinates * {0}Placement.xy + {0}Placement.zw;\n", property.name);
    }
    // The colour leaves multiplied by its alpha: 1, 0.5, 0 at alpha 0.5 becomes 0.5, 0.25, 0.
    return text +
           "void main() {\n"
           "    world = position;\n"
           "    tint = vec4(color.rgb * color.a, color.a);\n" +
           body +
           "    gl_Position = viewProjection * vec4(position, 1.0);\n"
           "}\n";
}

std::string Shader::WriteFragmentStage(uint32_t keywords) const {
    std::string text = Tools;
    // The defines come after the version line, which GLSL wants first, and before the file's text,
    // which can then ask for them.
    for (size_t i = 0; i < m_Keywords.size(); ++i)
        if (keywords & (1u << i)) text += "#define " + m_Keywords[i] + "\n";
    for (const Property& property : m_Properties) {
        // A tint comes in with the vertex colours, so it is no uniform; its place in the program
        // is then -1, and Use passes it by.
        if (property.type == Type::Tint) continue;
        text += Text::Format("uniform {0} {1};\n", TypeOf(property.type), property.name);
        if (property.type == Type::Texture) text += Text::Format("in vec2 {0}UV;\n", property.name);
    }
    // Counting starts again at 1, so that the compiler's messages name lines of the shader file
    // and not of the text put before it.
    return text + "#line 1\n" + m_Source;
}

} // namespace Engine
