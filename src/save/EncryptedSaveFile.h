#pragma once
// The save file of older versions of the game: a plain table of values. It is found and read so that the save manager
// can take its values over, and deleted once they have arrived. No copy of it goes to the storage that all programs
// share: a child's values would lie there in the clear.

#include "engine/base/Value.h"
#include "save/ISaveFile.h"
#include "save/SigningTexts.h"

class EncryptedSaveFile final : public ISaveFile {
public:
    static constexpr const char* FILE_PATH = "AppSaveFile";
    static constexpr const char* FILE_EXTENSION = ".zsesf";
    static constexpr const char* HASH_EXTENSION = ".sfh";
    static constexpr const char* LOG_TYPE = "EncryptedSaveFile";
    static constexpr const char* ENCRYPTION_PREFIX = SigningTexts::Prefix;
    static constexpr const char* ENCRYPTION_SUFFIX = SigningTexts::Suffix;

    explicit EncryptedSaveFile(const std::string& fileName) : EncryptedSaveFile(FILE_PATH, fileName) {}
    EncryptedSaveFile(const std::string& folder, const std::string& fileName);

    std::string FilePath() const override { return GetSaveFileFullPath(); }
    // Looks in the internal folder, then in the external one. Throws SaveFileError when a file is there but isn't a
    // readable table: then nothing may be taken from it, and it stays as it is.
    void Load() override;
    bool ContainsKey(std::string_view key) const override { return m_Hashtable.Has(key); }
    int Load(std::string_view key, int otherwise) const override;
    float Load(std::string_view key, float otherwise) const override;
    std::string Load(std::string_view key, std::string_view otherwise) const override;
    const Engine::Table& CopyData() const { return m_Hashtable; }

    void Save(std::string_view key, const JsonValue& value) override;
    void Remove(std::string_view key) override;
    bool Save() override;
    void Delete(); // the file and its digest

    bool WriteHashData(std::string_view text) const;
    std::string CreateHashFromString(std::string_view text) const;
    static std::string BytesToString(std::string_view bytes);
    static const std::string& GetDeviceUniqueIdentifier();
    bool UseUniqueIdentifier() const { return m_UseUniqueIdentifier; }

private:
    std::string GetSaveFileFullPath() const { return GetFolder() + m_Filename; }
    std::string GetHashFileFullPath() const { return GetFolder() + m_Hashname; }
    std::string GetFolder() const;
    std::string ReadSaveData();
    void DoModuleUpdate();

    Engine::Table m_Hashtable;
    std::string m_FilePath;
    std::string m_Filename;
    std::string m_Hashname;
    std::string m_ExternalFilePath;
    bool m_UseUniqueIdentifier;
};
