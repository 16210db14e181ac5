#pragma once

// The templates of Scene.h.

template <std::derived_from<Component> T>
  requires(!Prop<T>)
T& Add(std::string name, const Place& place) {
  if constexpr (requires(T& component) { component.Build(); }) {
    const Building building;
    T& component = AddObject(std::move(name), place).With<T>();
    const Inside inside(component);
    component.Build();
    return component;
  } else {
    return AddObject(std::move(name), place).With<T>();
  }
}

template <Prop T, std::convertible_to<std::string> Name>
T& Add(const Name& name, const typename T::Settings& settings) {
  const Building building;
  T& prop = AddObject(std::string(name)).With<T>();
  const Inside inside(prop);
  prop.Build(settings);
  return prop;
}

template <Prop T, std::convertible_to<std::string> Name, std::invocable Contents>
T& Add(const Name& name, const typename T::Settings& settings, const Contents& contents) {
  const Building building;
  T& prop = Add<T>(name, settings);
  // A frame around something else says where that goes.
  if constexpr (requires { Inside(prop.Contents()); }) {
    const Inside inside(prop.Contents());
    contents();
  } else {
    const Inside inside(prop);
    contents();
  }
  return prop;
}

template <Prop T, std::invocable Contents>
T& Add(const typename T::Settings& settings, const Contents& contents) {
  return Add<T>(ComponentType::Of<T>().name, settings, contents);
}

template <Prop T>
T& Add(const typename T::Settings& settings) {
  return Add<T>(ComponentType::Of<T>().name, settings);
}

template <std::derived_from<Component> T, class... To>
T& Copy(const T& original, const To&... to) {
  const auto& components = original.object().Components();
  const auto place = std::ranges::find(components, static_cast<const Component*>(&original)) - components.begin();
  Object& copy = Copy(original.object(), to...);
  return static_cast<T&>(*copy.Components()[static_cast<std::size_t>(place)]);
}

template <std::derived_from<Component> T>
T& Copy(const T& original, const CopyTo& to) {
  return Copy<T, CopyTo>(original, to);
}

template <class T>
T* FindInScene(Search search) {
  for (const Scene* scene : {&Scene::Current(), &Scene::Lasting()})
    for (const Object* root : scene->Roots())
      if (T* found = root->FindBelow<T>(search)) return found;
  return nullptr;
}

template <class T>
std::vector<T*> FindAllInScene(Search search) {
  std::vector<T*> found;
  for (const Scene* scene : {&Scene::Current(), &Scene::Lasting()})
    for (const Object* root : scene->Roots())
      for (T* match : root->FindAllBelow<T>(search)) found.push_back(match);
  return found;
}
