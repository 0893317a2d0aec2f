#pragma once
// The player's progress: values that are signed as a whole, so that a file edited by hand isn't trusted.
// Owned by the save manager. What is set or removed reaches the disk with the next Save.

#include "engine/base/Event.h"
#include "save/ISaveFile.h"

#include <optional>
#include <vector>

// The content read from the file doesn't match its signature.
class InvalidSignatureException : public std::runtime_error {
public:
    InvalidSignatureException(std::string signature, std::optional<std::string> expected, std::string signedData);

    const std::string& Signature() const { return m_Signature; } // of the content as it was read
    const std::optional<std::string>& ExpectedSignature() const { return m_ExpectedSignature; } // the file's own
    const std::string& SignedData() const { return m_SignedData; }

private:
    std::string m_Signature;
    std::optional<std::string> m_ExpectedSignature;
    std::string m_SignedData;
};

class SignedSaveFile final : public Engine::Object, public ISaveFile {
public:
    // The salts, mostly the device's id, bind the file to where it was written.
    SignedSaveFile(std::string path, std::vector<std::string> salts);

    std::string FilePath() const override { return m_FilePath; }
    // The content is known to match what is on the disk: it was read or written successfully.
    bool IsTrusted() const { return m_IsTrusted; }
    int Version() const { return GetVersion(m_Content); }

    // A missing or empty file changes nothing. Throws SaveFileError or InvalidSignatureException.
    void Load() override;
    float Load(std::string_view key, float otherwise) const override;
    int Load(std::string_view key, int otherwise) const override;
    std::string Load(std::string_view key, std::string_view otherwise) const override;
    bool ContainsKey(std::string_view key) const override;

    void Save(std::string_view key, const JsonValue& value) override;
    void Remove(std::string_view key) override;
    void SetSignedData(const Engine::Table& data);
    void Clear();
    const Engine::Table& Data() const;

    // Throws SaveFileError.
    bool Save() override;
    // The file's whole text with a fresh signature, for whoever writes it in the background.
    std::string Sign();
    void SetSaved(bool wasSaved);

    Engine::Event<SignedSaveFile&> FileLoaded;
    Engine::Event<SignedSaveFile&> FileSaved;
    Engine::Event<SignedSaveFile&, const std::string&> KeyRemoved;
    Engine::Event<SignedSaveFile&, const std::string&> ValueSet;

private:
    static constexpr int CurrentVersion = 2;

    static int GetVersion(const Engine::Table& content);
    std::string PrepareHashInput(const Engine::Table& content) const;
    std::string ComputeSignature(const Engine::Table& content) const;
    bool IsSignatureValid(const Engine::Table& content) const;
    bool UpgradeFormat(const Engine::Table& content);
    Engine::Table& MutableData();

    std::string m_FilePath;
    std::vector<std::string> m_Salts;
    Engine::Table m_Content;
    bool m_IsTrusted = false;
};
