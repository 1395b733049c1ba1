# Lantern Night: fog in the market street, an owl, and somebody who imitates it badly.

effect halloween kind=air loop=25 loudness=-38
  noise volume=0>0.6@6>0.4@10>0.6@14>0@20 band=300 sharp=0.6 pan=-20                            # fog and a little wind
  noise volume=0>0.5@5>0.6@9>0.3@14>0@19 band=520>380@10>560@19 sharp=0.9 pan=25 at=12.5
  noise times=16 volume=0>1@0.1>0.3@0.2>0.7@0.28>0@0.5 band=3100 sharp=0.8 gain=-17 pan=-45      # paper lanterns sway
  tone  times=5 wave=saw pitch=520>610@0.25>540@0.6 volume=0>0.8@0.1>0.5@0.3>0@0.6 vibrato=31 depth=0.05 band=1500 gain=-25 pan=-40   # the strings on which they hang creak
  tone  pitch=392>370@0.5 volume=0>1@0.08>0.8@0.3>0@0.5 at=6 gain=-18 pan=50                     # an owl
  tone  pitch=392>385@0.15 volume=0>1@0.05>0@0.18 at=7.1 gain=-20 pan=50
  tone  pitch=392>370@0.6 vibrato=7 volume=0>1@0.08>0.8@0.4>0@0.7 at=7.4 gain=-18 pan=50
  tone  pitch=294>440@0.7 vibrato=5 depth=0.03 volume=0>1@0.1>0.9@0.6>0@0.8 at=17 gain=-20 pan=-15   # somebody imitates the owl, badly
  noise volume=0>1@0.02>0@0.12>0.8@0.2>0@0.34 band=900 sharp=1.5 at=18.3 gain=-13 pan=-15        # and then coughs
