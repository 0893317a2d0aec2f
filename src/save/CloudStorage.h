/*
 * CloudStorage passes its calls on to one service behind the ICloudStorageService interface, which
 * it makes in its constructor and owns. The type of the value picks the service's overload for
 * Save and Load. Another service can take the default one's place in that constructor, with no
 * change for the callers.
 */
#pragma once
// The road to a cloud service that would mirror some of the saved values. This build has none: the service that stands
// behind it stores nothing, and every read gives the default.

#include <memory>
#include <string>
#include <string_view>

class ICloudStorageService {
public:
    // Needed because CloudStorage deletes its service through a pointer to this interface.
    virtual ~ICloudStorageService() = default;
    virtual void Init() = 0;
    virtual bool Sync() = 0;
    virtual void Save(std::string_view key, bool value) = 0;
    virtual void Save(std::string_view key, int value) = 0;
    virtual void Save(std::string_view key, float value) = 0;
    virtual void Save(std::string_view key, const std::string& value) = 0;
    // The type of the default decides both which overload runs and what type comes back.
    virtual bool Load(std::string_view key, bool defaultValue) = 0;
    virtual int Load(std::string_view key, int defaultValue) = 0;
    virtual float Load(std::string_view key, float defaultValue) = 0;
    virtual std::string Load(std::string_view key, const std::string& defaultValue) = 0;
    virtual void ClearCloudAccount() = 0;
};

class CloudStorageService_Default final : public ICloudStorageService {
public:
    void Init() override {}
    // Reports success, as there is nothing that could fail to be sent.
    bool Sync() override { return true; }
    void Save(std::string_view, bool) override {}
    void Save(std::string_view, int) override {}
    void Save(std::string_view, float) override {}
    void Save(std::string_view, const std::string&) override {}
    bool Load(std::string_view, bool defaultValue) override { return defaultValue; }
    int Load(std::string_view, int defaultValue) override { return defaultValue; }
    float Load(std::string_view, float defaultValue) override { return defaultValue; }
    std::string Load(std::string_view, const std::string& defaultValue) override { return defaultValue; }
    void ClearCloudAccount() override {}
    bool IsCloudAvailable() const { return true; }
};

// Owned by the save manager.
class CloudStorage {
public:
    CloudStorage() : m_CloudStorage(std::make_unique<CloudStorageService_Default>()) {}

    void Init() { m_CloudStorage->Init(); }
    bool Sync() { return m_CloudStorage->Sync(); }
    // T must lead to exactly one overload. Text has to come as a std::string, since a string
    // literal would turn into a pointer and choose the bool overload; a double fits bool, int and
    // float equally well and doesn't compile.
    template <class T>
    void Save(std::string_view key, const T& value) {
        m_CloudStorage->Save(key, value);
    }
    template <class T>
    T Load(std::string_view key, const T& defaultValue) {
        return m_CloudStorage->Load(key, defaultValue);
    }
    void ClearCloudAccount() { m_CloudStorage->ClearCloudAccount(); }
    bool IsCloudAvailable() const { return true; }

private:
    std::unique_ptr<ICloudStorageService> m_CloudStorage;
};
