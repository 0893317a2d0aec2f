/*
 * Keeps a material's values by name and flattens them into the arrays its shader takes only when
 * it is drawn or compared. Setting a value goes through Change, which checks the name against the
 * shader, takes a new version and marks the arrays as out of date. Arrange rebuilds them at the
 * next DrawsLike or Use, so many changes between two frames cost one rebuild.
 */
#include "engine/graphics/device/Material.h"

#include "engine/graphics/device/MaterialFile.h"
#include "engine/graphics/device/Shader.h"
#include "engine/graphics/device/Texture.h"

#include <algorithm>

namespace Engine {

namespace {

// Turns a path back into the name that Resources::Load takes, without folder and ending: in the
// folder "Data", "Data/Pictures/Waves.png" becomes "Pictures/Waves". Null if no folder fits or the
// texture can't be loaded.
std::shared_ptr<Material> ShowPicture(const std::string& file) {
    for (const std::string& folder : Resources::GetFolders()) {
        // The added slash keeps a folder "Data" from matching "Data2/Waves.png".
        if (!file.starts_with(folder + '/')) continue;
        auto texture = Resources::Load<Texture>(file.substr(folder.size() + 1, file.rfind('.') - folder.size() - 1));
        if (!texture) break;
        auto material = std::make_shared<Material>(Shader::Find("Sprite"));
        material->SetTexture(std::move(texture));
        return material;
    }
    return nullptr;
}

} // namespace

const ResourceKind Material::Kind = {
    "material", {".material", ".png", ".jpg"}, [](const std::string& file) -> std::shared_ptr<Resource> {
        return file.ends_with(".material") ? MaterialFile::Read(file) : ShowPicture(file);
    }};

std::shared_ptr<Material> Material::ReadInPlace(const Authored& element, Reading& reading) {
    return MaterialFile::Read(element, reading);
}

Material::Material(std::shared_ptr<const Shader> shader) : m_Shader(std::move(shader)) {}

void Material::MarkChanged() {
    m_IsArranged = false;
    // Taken from Texture rather than counted here, because GetVersion compares it with the
    // versions of textures. A count of its own could stay below theirs, and a change would go
    // unnoticed.
    m_OwnVersion = Texture::NextVersion();
}

int64_t Material::GetVersion() const {
    int64_t version = m_OwnVersion;
    // Goes through all values that were set, also those whose names the present shader doesn't
    // declare.
    for (const Value& value : m_Values)
        if (value.texture) version = std::max(version, value.texture->GetVersion());
    return version;
}

void Material::SetShader(std::shared_ptr<const Shader> shader) {
    if (m_Shader == shader) return;
    m_Shader = std::move(shader);
    MarkChanged();
}

std::string_view Material::GetShaderName() const {
    return m_Shader ? m_Shader->GetName() : std::string_view();
}

bool Material::HasProperty(std::string_view name) const {
    return m_Shader && m_Shader->FindProperty(name);
}

const Material::Value* Material::Find(std::string_view name) const {
    for (const Value& value : m_Values)
        if (value.name == name) return &value;
    return nullptr;
}

// Finds or adds the value and counts as a change even if the same number is written again. The
// pointer holds only until the next call, since adding a value may move the others.
Material::Value* Material::Change(std::string_view name) {
    const Shader::Property* property = m_Shader ? m_Shader->FindProperty(name) : nullptr;
    if (!property) return nullptr;
    MarkChanged();
    if (const Value* present = Find(name)) return const_cast<Value*>(present);
    Value& value = m_Values.emplace_back(Value{std::string(name), {}, nullptr});
    // A new value starts from what the shader would have used without it, so that a setter that
    // writes only some of the numbers leaves the rest as they looked. For a texture that is a
    // scale of 1, 1 and an offset of 0, 0.
    if (property->type == Shader::Type::Texture)
        value.numbers[0] = value.numbers[1] = 1.0f;
    else
        std::copy_n(property->standard, 4, value.numbers);
    return &value;
}

Color Material::GetColor(std::string_view name) const {
    // Needed because GetVector gives zeros for an unknown name, which would be a transparent
    // black.
    if (!HasProperty(name)) return Color::White;
    Vector4 value = GetVector(name);
    return {value.x, value.y, value.z, value.w};
}

void Material::SetColor(std::string_view name, Color color) {
    SetVector(name, {color.r, color.g, color.b, color.a});
}

float Material::GetNumber(std::string_view name) const {
    return GetVector(name).x;
}

void Material::SetNumber(std::string_view name, float number) {
    if (Value* value = Change(name)) value->numbers[0] = number;
}

// A value kept from an earlier shader stays hidden here until a shader declares its name again.
Vector4 Material::GetVector(std::string_view name) const {
    const Shader::Property* property = m_Shader ? m_Shader->FindProperty(name) : nullptr;
    if (!property) return {};
    const Value* value = Find(name);
    const float* numbers = value ? value->numbers : property->standard;
    return {numbers[0], numbers[1], numbers[2], numbers[3]};
}

void Material::SetVector(std::string_view name, Vector4 vector) {
    if (Value* value = Change(name)) {
        const float numbers[] = {vector.x, vector.y, vector.z, vector.w};
        std::copy_n(numbers, 4, value->numbers);
    }
}

void Material::SetMatrix(std::string_view name, const Matrix& matrix) {
    if (Value* value = Change(name)) matrix.ToColumns(value->numbers);
}

std::shared_ptr<Texture> Material::GetTexture(std::string_view name) const {
    const Value* value = HasProperty(name) ? Find(name) : nullptr;
    return value ? value->texture : nullptr;
}

void Material::SetTexture(std::string_view name, std::shared_ptr<Texture> texture) {
    // Change has marked the arrays as out of date, so m_Textures can be emptied below: Arrange
    // fills it again before it is compared or drawn.
    Value* value = Change(name);
    if (!value) return;
    value->texture = std::move(texture);
    m_Textures.clear(); // the one before goes now, also if this is never drawn again
}

// A texture's first two numbers are its scale, the next two its offset, in the same order in which
// Arrange passes them on.
Vector2 Material::GetTextureScale(std::string_view name) const {
    const Value* value = HasProperty(name) ? Find(name) : nullptr;
    return value ? Vector2(value->numbers[0], value->numbers[1]) : Vector2(1, 1);
}

void Material::SetTextureScale(std::string_view name, Vector2 scale) {
    if (Value* value = Change(name)) {
        value->numbers[0] = scale.x;
        value->numbers[1] = scale.y;
    }
}

Vector2 Material::GetTextureOffset(std::string_view name) const {
    const Value* value = HasProperty(name) ? Find(name) : nullptr;
    return value ? Vector2(value->numbers[2], value->numbers[3]) : Vector2();
}

void Material::SetTextureOffset(std::string_view name, Vector2 offset) {
    if (Value* value = Change(name)) {
        value->numbers[2] = offset.x;
        value->numbers[3] = offset.y;
    }
}

bool Material::HasKeyword(std::string_view name) const {
    return std::find(m_Keywords.begin(), m_Keywords.end(), name) != m_Keywords.end();
}

void Material::SetKeyword(std::string_view name, bool isOn) {
    // Keeps each name in the list only once, and the version from rising when nothing changes.
    if (isOn == HasKeyword(name)) return;
    if (isOn)
        m_Keywords.emplace_back(name);
    else
        std::erase(m_Keywords, name);
    MarkChanged();
}

// Const, since it only fills the mutable arrays from the values. Without a shader it leaves them
// alone and stays due.
void Material::Arrange() const {
    if (m_IsArranged || !m_Shader) return;
    m_IsArranged = true;
    m_KeywordBits = 0;
    for (const std::string& keyword : m_Keywords)
        m_KeywordBits |= m_Shader->FindKeyword(keyword);
    int numberCount = m_Shader->CountNumbers();
    // The plain numbers come first, then four for each texture. With 8 numbers and 2 textures
    // there are 16, and the placement of texture 1 starts at 8 + 1 * 4 = 12.
    m_Numbers.assign(numberCount + m_Shader->CountTextures() * 4, 0.0f);
    m_Textures.assign(m_Shader->CountTextures(), nullptr);
    for (const Shader::Property& property : m_Shader->GetProperties()) {
        const Value* value = Find(property.name);
        switch (property.type) {
        // Left out of the arrays, so that materials that differ only in their tint are still equal
        // in DrawsLike.
        case Shader::Type::Tint:
            break; // told by GetTint
        case Shader::Type::Texture: {
            float* placement = &m_Numbers[numberCount + property.offset * 4];
            placement[0] = placement[1] = 1.0f;
            if (!value) break;
            std::copy_n(value->numbers, 4, placement);
            m_Textures[property.offset] = value->texture;
            break;
        }
        case Shader::Type::Number:
            m_Numbers[property.offset] = value ? value->numbers[0] : property.standard[0];
            break;
        case Shader::Type::Matrix: {
            // Everything was set to zero above, so without a value the diagonal alone makes it the
            // identity.
            float* matrix = &m_Numbers[property.offset];
            if (value)
                std::copy_n(value->numbers, 16, matrix);
            else
                matrix[0] = matrix[5] = matrix[10] = matrix[15] = 1.0f;
            break;
        }
        default:
            std::copy_n(value ? value->numbers : property.standard, 4, &m_Numbers[property.offset]);
            break;
        }
    }
}

// White, which changes nothing when multiplied, unless the shader declares its main colour as a
// tint. As any other type the colour is already among the numbers and would count twice.
Color Material::GetTint() const {
    const Shader::Property* color = m_Shader ? m_Shader->FindProperty(MainColor) : nullptr;
    return color && color->type == Shader::Type::Tint ? GetColor() : Color::White;
}

// Both sides are arranged first, since either may have changed since it was last drawn. Textures
// are compared by pointer, so two separate textures with the same pixels count as different.
bool Material::DrawsLike(const Material& other) const {
    if (this == &other) return true;
    if (m_Shader != other.m_Shader) return false;
    Arrange();
    other.Arrange();
    return m_KeywordBits == other.m_KeywordBits && m_Numbers == other.m_Numbers && m_Textures == other.m_Textures;
}

// False without a shader, so that the caller learns there is nothing to draw with.
bool Material::Use(const float (&viewProjection)[16]) const {
    if (!m_Shader) return false;
    Arrange();
    return m_Shader->Use(m_KeywordBits, viewProjection, m_Numbers, m_Textures);
}

} // namespace Engine
